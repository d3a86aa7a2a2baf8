/** Where the insurer's documents and pictures lie on its issuance host. */
export const documents = {
  claimGuideForCustomers: '/api_app/Document/GDTT/huong_dan_kbbt_my_kta_kh.pdf',
  claimGuideForStaff: '/api_app/Document/GDTT/huong_dan_kbbt_my_kta_cb.pdf',
  motorbikeIntroduction: '/myktadownload/intro_xemay.jpg',
  carLiabilityIntroduction: '/myktadownload/oto_tnds.jpg',
  carDamageIntroduction: '/myktadownload/oto_vcx.jpg',
  fireRules: '/myktadownload/QTBH%20Chay%20va%20RRDB_Viet_4.2015.pdf',
  motorbikeRules: '/myktadownload/QUY%20TAC%20BH%20TU%20NGUYEN%20XE%20MAY%202020.pdf',
} as const;
