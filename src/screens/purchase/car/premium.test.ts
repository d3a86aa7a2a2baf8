import { rescuePremium } from './premium';

test('the rescue premium counts only special uses of the chosen kind of car, and none of goods vehicles', () => {
  const noUse = {
    Xetaxi: false,
    XeTaiVan: false,
    XePickUp: false,
    XeChoTien: false,
    XeTapLai: false,
    XeBus: false,
    XeCuuThuong: false,
    MayKeo: false,
    XeChuyenDung: false,
    XeDauKeo: false,
  };
  const commercial = { carType: 2, taxi: true, vanVT: true, van: true, moneyTruck: true };
  expect(rescuePremium.inputs(commercial)).toEqual({
    ...noUse,
    Chuongtrinhbh: '2',
    Loai_xe: 2,
    Xetaxi: true,
    XeTaiVan: true,
  });
  const goods = { carType: 3, carForPracticeCH: true, motoTractor: true };
  expect(rescuePremium.inputs(goods)).toEqual({ ...noUse, Chuongtrinhbh: '2', Loai_xe: 3 });
});
