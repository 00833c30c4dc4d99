namespace VYRClient;

/// <summary>Buttons that rest for a while after a press.</summary>
public enum eSleepType { None, PartyRequest, FriendSearch }
