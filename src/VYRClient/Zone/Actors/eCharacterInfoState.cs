namespace VYRClient;

/// <summary>
/// How much the client knows about a character. Simple: the short record. RequestDetail: the short record too, but the full one is not requested again for now: a
/// request is pending, or the client has just discarded the full record. Detail: the full record.
/// </summary>
public enum eCharacterInfoState { Simple, RequestDetail, Detail }
