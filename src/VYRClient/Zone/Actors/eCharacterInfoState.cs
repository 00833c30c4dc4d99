namespace VYRClient;

/// <summary>State of a character's full record: Simple if it is missing, Detail if it is loaded. RequestDetail prevents further requests.</summary>
public enum eCharacterInfoState { Simple, RequestDetail, Detail }
