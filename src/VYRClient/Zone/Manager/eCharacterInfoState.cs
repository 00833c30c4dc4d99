namespace VYRClient;

/// <summary>How much the client knows of a character.</summary>
public enum eCharacterInfoState { Simple, RequestDetail, Detail }
