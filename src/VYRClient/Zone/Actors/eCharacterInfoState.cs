namespace VYRClient;

/// <summary>
/// Which record of a character the client has: the short one; the short one while the full one is requested, or was dropped a moment ago; or the full one.
/// </summary>
public enum eCharacterInfoState { Simple, RequestDetail, Detail }
