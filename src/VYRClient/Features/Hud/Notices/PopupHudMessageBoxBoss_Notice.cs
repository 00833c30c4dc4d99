namespace VYRClient;

public class PopupHudMessageBoxBoss_Notice : BaseNotice
{
    public string? title, msg;
    public float time = 5;

    /// <summary>As in <see cref="PopupHudMessageBoxWith_Notice"/>.</summary>
    public Func<(string? Title, string? Text)>? words;
}
