namespace VYRClient;

/// <summary>Marker above a character. Quest: one of the player's quests needs the character now.</summary>
public enum eNameCardMarkerType { None, Quest }
