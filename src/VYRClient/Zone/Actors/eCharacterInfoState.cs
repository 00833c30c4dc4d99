namespace VYRClient;

/// <summary>Whether the client has a character's full record (Detail). RequestDetail prevents another request for it.</summary>
public enum eCharacterInfoState { Simple, RequestDetail, Detail }
