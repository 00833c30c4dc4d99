namespace VYRClient;

/// <summary>Buttons that can have a cooldown after a click. Only <see cref="PartyRequest"/> has one.</summary>
public enum eSleepType { None, PartyRequest, FriendSearch }
