/*
 * Adapts the shared dialogue to a small portrait, whose group is hidden when the row has no path,
 * and drops the skip button on the last page.
 */
namespace VYRClient;

/// <summary>A short dialogue with a small portrait.</summary>
public class PopUpMessageNpcSub : PopUpMessageNPCBase
{
    const string SmallPortraitUiKey = "tex_smallPortrait", GrpSmallPortraitUiObjKey = "grp_smallPortrait";

    protected override void SetSmallPortrait(string? path)
    {
        SetVisible(GrpSmallPortraitUiObjKey, !string.IsNullOrEmpty(path));
        if (!string.IsNullOrEmpty(path))
            SetTexture(SmallPortraitUiKey, GetNPCPortraitLocalPath(path));
    }

    protected override void SetCloseUI(float showTime)
    {
        base.SetCloseUI(showTime);
        // With 0 seconds the base call has already advanced past this page, so the button is left
        // alone.
        if (showTime > 0)
            TrySetVisible(BtnSkipUiObjKey, false);
    }
}
