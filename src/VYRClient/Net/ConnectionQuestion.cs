namespace VYRClient;

/// <summary>A question or message from <see cref="NetworkManager"/>, to which the player must respond.</summary>
/// <param name="OnCancel">runs when the player cancels; null if the player can only confirm</param>
public readonly record struct ConnectionQuestion(string TitleKey, string TextKey, Action OnOk, Action? OnCancel = null);
