using System.Numerics;
using Engine;

namespace VYRClient;

// The HUD's drawer with the buttons for news, events and services.
public partial class WidgetHudBtn
{
    const float OfferwallWidth = 80;

    /// <summary>Offsets of the buttons that move beside the folded drawer on a narrow screen.</summary>
    static readonly (string Key, Vector3 Offset)[] BesideDrawer = [("obj_restore", new(-608, 34, 0)), ("obj_pets", new(-816, 86, 0))];

    bool? _wasNarrow;

    void OpenDrawer(bool isOpen)
    {
        if (GameConfig.Account is { } account)
            account.clientSave.sdkExpent = isOpen;
        ShowDrawer(isOpen);
    }

    /// <summary>Folds the drawer when the screen becomes narrow, and restores the saved state when it widens.</summary>
    void FoldWhereNarrow()
    {
        var isNarrow = NarrowScreenLayout.IsNarrow;
        if (isNarrow == _wasNarrow || GameConfig.Account is not { } account)
            return;
        _wasNarrow = isNarrow;
        var wasOpen = account.clientSave.sdkExpent;
        ShowDrawer(wasOpen && !isNarrow);
    }

    void ShowDrawer(bool isOpen)
    {
        SetVisible("obj_sdks", isOpen);
        SetVisible("btn_sdk_open", !isOpen);
        // On a narrow screen, the buttons in BesideDrawer move next to the folded drawer.
        var isMoved = !isOpen && NarrowScreenLayout.IsNarrow;
        foreach (var (key, offset) in BesideDrawer)
            GetUIEventObjectMust<Transform>(key).LocalPosition = isMoved ? offset : Vector3.Zero;
    }

    /// <summary>Hides the offerwall's button if there is no offerwall. A second call would narrow the drawer again.</summary>
    void AdjustOfferwallButtonPosition()
    {
        var isAvailable = !GameConfig.IsAppstore && PlatformManager.Instance.IsOfferwallAvailable();
        SetVisible("btn_popup_Offerwall", isAvailable);
        if (isAvailable)
            return;
        GetUIEventObjectMust<Transform>("btn_sdk_close").LocalPosition -= new Vector3(OfferwallWidth, 0, 0);
        GetUIEventObjectMust<Sprite>("sdk_bg").Width -= OfferwallWidth;
    }
}
