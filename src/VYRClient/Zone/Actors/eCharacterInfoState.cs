namespace VYRClient;

/// <summary>Whether a character's details, such as its guild, are loaded. Simple: no. RequestDetail: no, and they must not be requested now. Detail: yes.</summary>
public enum eCharacterInfoState { Simple, RequestDetail, Detail }
