namespace VYRClient;

/// <summary>Marker above a character. Quest marks an NPC, monster or object that one of the player's quests needs now.</summary>
public enum eNameCardMarkerType { None, Quest }
