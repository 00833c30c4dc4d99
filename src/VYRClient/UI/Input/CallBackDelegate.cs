namespace VYRClient;

/// <summary>Receives the number that the player has entered or selected.</summary>
public delegate void CallBackDelegate(long output);
