namespace VYRClient;

/// <summary>Loading state of a character's details. RequestDetail blocks further requests.</summary>
public enum eCharacterInfoState { Simple, RequestDetail, Detail }
