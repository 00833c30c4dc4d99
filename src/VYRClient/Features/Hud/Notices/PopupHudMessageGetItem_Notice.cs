namespace VYRClient;

public class PopupHudMessageGetItem_Notice : BaseNotice
{
    public string? msg;
    public float showTime = 3, delayTime;

    /// <summary>As in <see cref="PopupHudMessageBoxWith_Notice"/>.</summary>
    public Func<string?>? words;
}
