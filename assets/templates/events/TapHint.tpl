TapHint  size=620,64
  Words  size=620,64  + Text style=title size=42 outline=#470F8C wrap=no  + Lauguage id=541
    + ClipPlayer clips=levelflow/breathe
