namespace VYRClient;

/// <summary>
/// How much the client knows about a character. Simple: the short record. RequestDetail: the short record, and the full one must not be requested now, because a
/// request is pending or the client has just discarded it. Detail: the full record.
/// </summary>
public enum eCharacterInfoState { Simple, RequestDetail, Detail }
