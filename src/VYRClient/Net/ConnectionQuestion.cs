namespace VYRClient;

/// <summary>What the player must hear about the connection before the game goes on.</summary>
/// <param name="OnCancel">none where there is nothing to choose</param>
public readonly record struct ConnectionQuestion(string TitleKey, string TextKey, Action OnOk, Action? OnCancel = null);
