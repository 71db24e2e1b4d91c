# On only while an effect needs the picture behind it.
grab  + EliminateGrabPass isGrabPass
