namespace VYRClient;

/// <summary>A question or message about the connection, to which the player must respond before the game goes on.</summary>
/// <param name="OnCancel">null if there is nothing to choose</param>
public readonly record struct ConnectionQuestion(string TitleKey, string TextKey, Action OnOk, Action? OnCancel = null);
