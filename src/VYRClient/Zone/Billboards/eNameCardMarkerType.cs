namespace VYRClient;

/// <summary>The sign beside a name.</summary>
public enum eNameCardMarkerType { None, Quest }
