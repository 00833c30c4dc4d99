using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>The drawer with news, events and services.</summary>
public partial class WidgetHudBtn
{
    const float OfferwallWidth = 80;

    /// <summary>How far signs move there from where banners lie, while the drawer is folded.</summary>
    static readonly (string Key, Vector3 Offset)[] BesideDrawer = [("obj_restore", new(-608, 34, 0)), ("obj_pets", new(-816, 86, 0))];

    bool? _wasNarrow;

    void OpenDrawer(bool isOpen)
    {
        if (GameConfig.Account is { } account)
            account.clientSave.sdkExpent = isOpen;
        ShowDrawer(isOpen);
    }

    /// <summary>A narrow screen begins with a folded drawer; there it stays open only once it was opened there.</summary>
    void FoldWhereNarrow()
    {
        var isNarrow = NarrowScreenLayout.IsNarrow;
        if (isNarrow == _wasNarrow || GameConfig.Account is not { } account)
            return;
        _wasNarrow = isNarrow;
        ShowDrawer(account.clientSave.sdkExpent && !isNarrow);
    }

    void ShowDrawer(bool isOpen)
    {
        SetVisible("obj_sdks", isOpen);
        SetVisible("btn_sdk_open", !isOpen);
        var isMoved = !isOpen && NarrowScreenLayout.IsNarrow;
        foreach (var (key, offset) in BesideDrawer)
            GetUIEventObjectMust<Transform>(key).LocalPosition = isMoved ? offset : Vector3.Zero;
    }

    /// <summary>Without an offerwall the drawer closes the gap that its button leaves.</summary>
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
