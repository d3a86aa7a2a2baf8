import { leavePage, toHome } from '../../components/HeaderBar';
import { DateField } from '../../components/pickers/DateField';
import { Row } from '../../components/Row';
import { defaultsFor } from '../../forms/draft';
import { clearForms, formRecord } from '../../stores/clearForms';
import { MONTH_FORMAT, now } from '../../utils/dates';

/** The days that all lists of social insurance show. */
export const period = formRecord<{ from: string; to: string }>('social');

/** From the first day of the month, unless another list was left with other days. */
export const beginPeriod = (): void =>
  period.merge(defaultsFor(period.get(), { from: `01/${now(MONTH_FORMAT)}`, to: now() }));

export const PeriodFields = () => (
  <Row>
    <DateField of={period} name="from" label="Từ ngày" typed />
    <DateField of={period} name="to" label="Đến ngày" typed />
  </Row>
);

const forgetting = (leave: () => void) => () => {
  clearForms('page');
  leave();
};
/** The header of these lists: whoever leaves by it begins anew; the phone's own way back keeps the days. */
export const listHeader = {
  onBack: forgetting(leavePage),
  right: { ...toHome, onPress: forgetting(toHome.onPress) },
};
