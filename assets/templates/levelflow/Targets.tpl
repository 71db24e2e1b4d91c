Targets : kit/Inset  size=530,144  + TargetRow
  Row  anchor=stretch  + Row spacing=24
    Target1 : levelflow/Target
    Target2 : levelflow/Target
    Target3 : levelflow/Target
