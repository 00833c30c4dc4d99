namespace VYRClient;

/// <summary>Buttons with a cooldown after each click.</summary>
public enum eSleepType { None, PartyRequest, FriendSearch }
