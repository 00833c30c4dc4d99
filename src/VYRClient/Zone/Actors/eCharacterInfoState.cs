namespace VYRClient;

/// <summary>Which record of a character the client has: the short one, the short one with a request for the full one, or the full one.</summary>
public enum eCharacterInfoState { Simple, RequestDetail, Detail }
