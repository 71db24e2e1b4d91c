# To found a team or to edit it.
TeamPanel  size=540,0  + Column fit spacing=14  + TeamPanel description=DescriptionInput
  Emblem  size=540,190
    Glow  size=300,260  + Image picture=kit/glow color=#FFD870B0 touchable=no
    _CreateTeamLogoBtn  size=180,180  + Button
      _CreateTeamLogoImage  anchor=stretch  + Image picture=badges/Item1 touchable=no
      Pencil  at=84,-58 size=72,72  + Image picture=kit/round_blue
        Icon  at=0,4 size=40,40  + Image picture=icons/pencil touchable=no
  NameInput : kit/InputField  size=540,80  + InputField limit=0  + InputRules name longest=15
    Placeholder  + Lauguage id=10202
  DescriptionInput : kit/InputField  size=540,140  + InputField limit=0  + InputRules longest=70
    Placeholder  + Lauguage id=10203
    Text  + Text size=28 shrink=0.7 wrap
  Level : social/Stepper
    Caption  + Lauguage id=10210
    Plate/Value  name=_CreateLevel
    Plate/Less  name=_CreateLevelLeftBtn
    Plate/More  name=_CreateLevelRightBtn
  Type : social/Stepper
    Caption  + Lauguage id=10211
    Plate/Value  name=_CreateTeamType  + Lauguage id=837
    Plate/Less  name=_CreateTeamTypeLeftBtn
    Plate/More  name=_CreateTeamTypeRightBtn
