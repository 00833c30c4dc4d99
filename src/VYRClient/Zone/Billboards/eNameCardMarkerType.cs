namespace VYRClient;

/// <summary>Marker above a character.</summary>
public enum eNameCardMarkerType { None, Quest }
