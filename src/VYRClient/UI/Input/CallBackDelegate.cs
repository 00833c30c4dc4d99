namespace VYRClient;

/// <summary>Receives the amount that the player has entered.</summary>
public delegate void CallBackDelegate(long output);
