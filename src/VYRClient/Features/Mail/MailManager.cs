namespace VYRClient;

/// <summary>The player's mail box.</summary>
public partial class MailManager : iContents
{
    public static MailManager Instance => ContentsManager.Get<MailManager>(eContentsType.Mail)!;

    public override void OnInstall() { }
    public override void OnUninstall() { }

    public void GetMailListToServer() { } // TODO(Mail)
}
