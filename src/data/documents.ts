/** Where the insurer's documents and pictures lie on its issuance host. */
export const documents = {
  claimGuideForCustomers: '/api_app/Document/GDTT/huong_dan_kbbt_my_kta_kh.pdf',
  claimGuideForStaff: '/api_app/Document/GDTT/huong_dan_kbbt_my_kta_cb.pdf',
  inspectionGuide: '/apI_App/document/SLIDE_HUONG_DAN_GDDK.pdf',
  motorbikeIntroduction: '/myktadownload/intro_xemay.jpg',
  carLiabilityIntroduction: '/myktadownload/oto_tnds.jpg',
  carDamageIntroduction: '/myktadownload/oto_vcx.jpg',
  motorbikeRules: '/myktadownload/QUY%20TAC%20BH%20TU%20NGUYEN%20XE%20MAY%202020.pdf',
} as const;
