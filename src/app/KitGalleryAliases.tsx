import { Fragment, type ReactNode } from 'react';
import { BaseText } from '../components/BaseText';
import { ButtonBase } from '../components/ButtonBase';
import { toast } from '../components/feedback';
import * as pickers from '../components/pickers/variants';
import { space } from '../components/theme';
import * as parts from '../components/variants';
import { consents } from '../data/consents';
import { modalController } from '../platform/modalController';
import { observableRecord } from '../utils/observable';
import { OnBlue } from './KitGalleryParts';

const sampleRecord = observableRecord<{ words: string; agrees: boolean; day: string; time: string; choice: string }>();
sampleRecord.merge({ words: 'Nguyễn Thị Quỳnh Hương', agrees: true, day: '31/01/2026', time: '08:30', choice: '2' });

const words = { of: sampleRecord, name: 'words', t: 'fullName' } as const;
const box = { of: sampleRecord, name: 'agrees', t: 'same_infor_user_bh' } as const;
const day = { of: sampleRecord, name: 'day', t: 'dob' } as const;
const row = { t: 'fullName', value: 'Nguyễn Thị Quỳnh Hương' } as const;
const list = {
  of: sampleRecord,
  value: 'choice',
  t: 'agency',
  entries: [
    { Text: '01 - Thành phố Hà Nội - Hanoi City', Value: '1' },
    { Text: '31 - Thành phố Hải Phòng - Hai Phong City', Value: '2' },
  ],
} as const;
const people = ['Nguyễn Thị Quỳnh Hương', 'Lê Minh Anh'].map(ho_ten => ({ ho_ten }));
const toastChosen = () => toast('chosen');
const openButton = (open: () => unknown) => <ButtonBase type="primary" text="open" onPress={() => void open()} />;
const picture =
  'data:image/svg+xml,%3Csvg xmlns=%22http://www.w3.org/2000/svg%22 viewBox=%220 0 4 3%22%3E%3Cpath fill=%22%231E8FBD%22 d=%22M0 0h4v3H0z%22/%3E%3C/svg%3E';

/** TypeScript requires a sample for each alias. */
const samples: Record<keyof typeof parts | keyof typeof pickers, ReactNode> = {
  LoadingModal: openButton(() => modalController.openLoading('loadingInfoForData')),
  BaseTextNote: <parts.BaseTextNote t="luu_y_lsbt" />,
  StepperIndicator: <parts.StepperIndicator step={1} />,
  StepsComponent: <parts.StepsComponent step={2} />,
  KhaiBaoStepsComponent: <parts.KhaiBaoStepsComponent step={3} />,
  Title: <parts.Title t="info_user" />,
  TitleWithIcon: <parts.TitleWithIcon t="info_user" icon="person" />,
  LabelComponent: <parts.LabelComponent t="info_user" require />,
  SubTitle: <parts.SubTitle t="info_user" />,
  SmallLabelComponent: <parts.SmallLabelComponent t="sumCostInsurance" value="86.000 VNĐ" />,
  SmallLabelComponentCustom: <parts.SmallLabelComponentCustom t="sumCostInsurance" value="86.000 VNĐ" />,
  UITextInput: <parts.UITextInput of={sampleRecord} name="words" placeholder="Họ và tên" />,
  UITextInputFloatLabel: <parts.UITextInputFloatLabel {...words} />,
  UITextInputFloatLabelCustom: <parts.UITextInputFloatLabelCustom {...words} require />,
  UITextInputCustom: <parts.UITextInputCustom of={sampleRecord} name="words" placeholder="Nhập số điện thoại" />,
  UITextInputPass: <parts.UITextInputPass of={sampleRecord} name="words" placeholder="Mật khẩu" icon="password" />,
  CodeOTP: <parts.CodeOTP length={4} accessibleName="OTP" onChange={() => {}} />,
  HeaderComponentCustom: (
    <OnBlue>
      <parts.HeaderComponentCustom t="fullName" onBack={toastChosen} />
    </OnBlue>
  ),
  CheckBoxComponent: <parts.CheckBoxComponent {...box} />,
  CheckBoxObjComponent: <parts.CheckBoxObjComponent {...box} />,
  CheckBoxComponentTouch: <parts.CheckBoxComponentTouch {...box} />,
  CheckBoxNotPressAllComponent: (
    <parts.CheckBoxNotPressAllComponent sentence={consents.carDamage} value={false} onChange={() => {}} />
  ),
  CheckBoxComponentNguoiVayVon: <parts.CheckBoxComponentNguoiVayVon {...box} />,
  CheckBoxComponentTitle: <parts.CheckBoxComponentTitle {...box} />,
  CheckBoxPaymentComponent: <parts.CheckBoxPaymentComponent {...box} />,
  ImageSelectFieldComponent: <parts.ImageSelectFieldComponent onPick={toastChosen} />,
  ImageSelectFieldCustomComponent: <parts.ImageSelectFieldCustomComponent onPick={toastChosen} />,
  UITextInputSearch: (
    <parts.UITextInputSearch of={sampleRecord} name="words" placeholder="Tìm kiếm" onFilter={toastChosen} />
  ),
  InforTag: <parts.InforTag t="fullName" icon="claims" onPress={toastChosen} />,
  KeyValueRow: <parts.KeyValueRow {...row} />,
  KeyValueRowBT: <parts.KeyValueRowBT {...row} />,
  KeyValueRowCustom: <parts.KeyValueRowCustom {...row} />,
  KeyValueRowSoThe: <parts.KeyValueRowSoThe {...row} />,
  KeyValueRowBTTNCN: <parts.KeyValueRowBTTNCN {...row} />,
  KeyValueRowCN: <parts.KeyValueRowCN {...row} />,
  BaseModal: openButton(() =>
    modalController.open<void>(close => (
      <parts.BaseModal t="policyDescription" onClose={close}>
        <BaseText t="luu_y_lsbt" />
      </parts.BaseModal>
    )),
  ),
  ModalPDF: openButton(() => parts.ModalPDF(`${location.origin}/favicon.ico`)),
  ModalImg: openButton(() => parts.ModalImg(picture)),
  AppModal: openButton(() => parts.AppModal()),
  AppModalQRImg: openButton(() => parts.AppModalQRImg({ so_donbh: 'KTA-0001' })),
  NewJoinLabel: <parts.NewJoinLabel txt="Tái tục" />,

  FloatLabel: <pickers.FloatLabel {...row} />,
  UITextInputFloatLabelMoney: <pickers.UITextInputFloatLabelMoney value="1.500" onChange={() => {}} t="so_tien_khac" />,
  SelectFieldComponent: <pickers.SelectFieldComponent of={sampleRecord} name="choice" options={['1', '2']} />,
  BaseDateCustomPicker: <pickers.BaseDateCustomPicker {...day} />,
  BaseDateCustomPickerAndroid: <pickers.BaseDateCustomPickerAndroid {...day} />,
  BaseDatePickerDDMMYYYY: <pickers.BaseDatePickerDDMMYYYY {...day} />,
  BaseDatePickerInput: <pickers.BaseDatePickerInput {...day} />,
  BaseDatePickerFloatInput: <pickers.BaseDatePickerFloatInput {...day} />,
  BaseMonthYearPicker: <pickers.BaseMonthYearPicker t="choose_month_year" value="" onChange={() => {}} />,
  BaseYearPicker: <pickers.BaseYearPicker t="year" value="" onChange={() => {}} />,
  BaseDatePickerMMYYYY: <pickers.BaseDatePickerMMYYYY t="choose_month_year" value="" onChange={() => {}} />,
  BaseDatePickerYYYY: <pickers.BaseDatePickerYYYY t="year" value="" onChange={() => {}} />,
  TimePicker: <pickers.TimePicker of={sampleRecord} name="time" t="time" />,
  FloatLabelDropdown: <pickers.FloatLabelDropdown {...list} />,
  SearchableDropdown: <pickers.SearchableDropdown {...list} />,
  SearchableDropdownTP: <pickers.SearchableDropdownTP {...list} />,
  SearchableDropdownChayNo: <pickers.SearchableDropdownChayNo {...list} />,
  SearchableCustomDropdown: <pickers.SearchableCustomDropdown {...list} />,
  FloatLabelDropdownDL: <pickers.FloatLabelDropdownDL {...list} />,
  SearchableDropdownChayNoOther: <pickers.SearchableDropdownChayNoOther {...list} />,
  SearchableCustomDropdownOther: <pickers.SearchableCustomDropdownOther {...list} />,
  SearchableDropdownBHXH: <pickers.SearchableDropdownBHXH {...list} />,
  SearchableDropdownUtil: <pickers.SearchableDropdownUtil {...list} />,
  SearchableDropdownCustomBHXH: (
    <pickers.SearchableDropdownCustomBHXH
      label="Cơ quan BHXH"
      value="BHXH quận Cầu Giấy"
      entries={['BHXH quận Cầu Giấy', 'BHXH quận Hoàn Kiếm'].map(TEN_DVI_BH => ({ TEN_DVI_BH }))}
      onChange={toastChosen}
    />
  ),
  SearchableDropdownBHXHNew: (
    <pickers.SearchableDropdownBHXHNew
      label="Đơn vị KTA"
      value="KTA Hà Nội"
      entries={['KTA Hà Nội', 'KTA Thăng Long'].map(ten => ({ ten }))}
      onChange={toastChosen}
    />
  ),
  CustomSelect: <pickers.CustomSelect t="agency" value="2" entries={list.entries} onChange={toastChosen} showValue />,
  ButtonDropdown: <pickers.ButtonDropdown entries={people} onChange={({ ho_ten }) => toast(ho_ten)} />,
};

/** The aliases of components, with a sample of each. */
export const Aliases = () =>
  Object.entries(samples).map(([name, sample]) => (
    <Fragment key={name}>
      <BaseText txt={name} type="small" style={{ marginTop: space.section }} />
      {sample}
    </Fragment>
  ));
