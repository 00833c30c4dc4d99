namespace VYRClient;

/// <summary>The short message that fades by itself.</summary>
public static class PopupHudMessageBox
{
    public static string LastMessage { get; private set; } = "";

    public static void Show(string message, float showTime, float delay) => LastMessage = message;
}
