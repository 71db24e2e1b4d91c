# Its piece stands half a cell below its middle.
piece : deriz/objects/Block
  wave/show  at=0,0.38
    charge_lightning  + ChargeLightningShow lightningEffectLengthScale=0.6 lightningStreamSpeed=-3
      empty : deriz/objects/Art  + Sprite picture=objects/lightning_empty
        count : deriz/objects/Count  at=0.107,-0.517  + Text size=26
      charged : deriz/objects/Art  active=no  + Sprite picture=objects/lightning_charged
        charges
          charge1  at=-0.21,-0.517  + Sprite picture=effects/star size=0.24,0.24 color=#FF8A1F
          charge2  at=0,-0.517  + Sprite picture=effects/star size=0.24,0.24 color=#FF8A1F
          charge3  at=0.21,-0.517  + Sprite picture=effects/star size=0.24,0.24 color=#FF8A1F
      from  at=0,0.107
