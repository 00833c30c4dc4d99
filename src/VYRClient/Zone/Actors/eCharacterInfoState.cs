namespace VYRClient;

/// <summary>
/// How much the client knows about a character. Simple: only the short record. RequestDetail: only the short record, while the full one is requested or was dropped
/// a moment ago. Detail: the full record.
/// </summary>
public enum eCharacterInfoState { Simple, RequestDetail, Detail }
