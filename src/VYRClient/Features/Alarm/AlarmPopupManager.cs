/*
 * Gives access to the one manager that ContentsManager holds under its type; installing and
 * uninstalling need no work.
 */
namespace VYRClient;

/// <summary>The notices that open by themselves.</summary>
public partial class AlarmPopupManager : iContents
{
    public static AlarmPopupManager Instance => ContentsManager.Get<AlarmPopupManager>(eContentsType.AlarmPopupManager)!;

    public override void OnInstall() { }
    public override void OnUninstall() { }
}
