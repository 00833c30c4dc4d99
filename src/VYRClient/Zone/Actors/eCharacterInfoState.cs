namespace VYRClient;

/// <summary>Which record of a character the client has: the short one, also while the full one is requested, or the full one.</summary>
public enum eCharacterInfoState { Simple, RequestDetail, Detail }
