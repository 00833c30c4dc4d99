using VYRShareLib;

namespace VYRClient;

/// <summary>A dialogue with a large portrait on the left or right, and optionally a background image.</summary>
public class PopUpMessageNpcMain : PopUpMessageNPCBase
{
    const string TextureNpcFaceRightUiKey = "tex_npcface_right", DynamicBgUIEventObjKey = "dynamic_bg";
    const string RootContentsUIEventObjKey = "root_contents", RectOfConvenienceForDynamicBg = "rect_convenience_dynamicBg";

    protected override bool HasNPCPortrait => true;

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        // Lets a click on the background image turn the page, because the image covers the touch area.
        var baseKey = key == RectOfConvenienceForDynamicBg ? RectConvenienceEventKey : key;
        base.OnUIEvent(baseKey, type, uiEvent);
    }

    protected override void OnShowMessage(NPCTalkTriggerData data)
    {
        var hasFace = !string.IsNullOrEmpty(data.texture);
        SetVisible("grp_portraitText", hasFace);
        SetVisible("grp_noportraitText", !hasFace);
        // Fills only the labels beside the portrait. The base class fills the others.
        SetLabel("lbl_messagenpc_portrait", data.GetPage());
        SetLabel("lbl_addtitle_portrait", data.title);
        SetPageLabel(data, "lbl_page_portrait");
        SetVisible(RootContentsUIEventObjKey, !data.isBgOnly);
        // Shows the background only if bgTexturePath is set. Animated backgrounds need it too.
        SetVisible(DynamicBgUIEventObjKey, !string.IsNullOrEmpty(data.bgTexturePath));
        if (string.IsNullOrEmpty(data.bgTexturePath))
            return;
        if (data.isBgSpine)
        {
            // Passes true, because the table's path has no file extension.
            SetSpine(DynamicBgUIEventObjKey, data.bgSpinePath ?? "", isExtensionExceptedPath: true);
            return;
        }
        // Removes the previous animated background by passing an empty path.
        SetSpine(DynamicBgUIEventObjKey, path: "", isExtensionExceptedPath: false);
        SetTexture(DynamicBgUIEventObjKey, data.bgTexturePath);
    }

    protected override void OnSetNPCFace_HideNpcPortrait()
    {
        base.OnSetNPCFace_HideNpcPortrait();
        SetVisible(TextureNpcFaceRightUiKey, false);
    }

    protected override string OnSetNPCFace_ShowNpcPortrait(NPCTalkTriggerData talkData)
    {
        SetVisible(TextureNpcFaceUiKey, !talkData.isRightPortrait);
        SetVisible(TextureNpcFaceRightUiKey, talkData.isRightPortrait);
        return talkData.isRightPortrait ? TextureNpcFaceRightUiKey : TextureNpcFaceUiKey;
    }
}
