namespace VYRClient;

/// <summary>Buttons for <see cref="PartyManager.StartPartyBtnSleep"/>. Only <see cref="PartyRequest"/> gets a cooldown after a click.</summary>
public enum eSleepType { None, PartyRequest, FriendSearch }
