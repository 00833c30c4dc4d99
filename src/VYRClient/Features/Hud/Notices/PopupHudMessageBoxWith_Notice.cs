namespace VYRClient;

public class PopupHudMessageBoxWith_Notice : BaseNotice
{
    public string? title, msg;
    public float time = 3;

    /// <summary>Gives title and text when it shows: the language may have changed while it waited.</summary>
    public Func<(string? Title, string? Text)>? words;
}
