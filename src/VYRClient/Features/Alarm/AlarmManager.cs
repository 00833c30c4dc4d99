namespace VYRClient;

/// <summary>The notices that wait for the player.</summary>
public partial class AlarmManager : iContents
{
    public static AlarmManager instance => ContentsManager.Get<AlarmManager>(eContentsType.AlarmManager)!;

    public override void OnInstall() { }
    public override void OnUninstall() { }
}
