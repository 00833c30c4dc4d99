namespace VYRClient;

/// <summary>How much the client knows of a character: the short record, a request for the full one, or the full one.</summary>
public enum eCharacterInfoState { Simple, RequestDetail, Detail }
