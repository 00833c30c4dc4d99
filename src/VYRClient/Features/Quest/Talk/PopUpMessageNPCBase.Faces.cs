using VYRShareLib;

namespace VYRClient;

// The speaker's portrait: a still image or an animation.
[OptionalKeys("tex_npcface")]
public abstract partial class PopUpMessageNPCBase
{
    protected const string TextureNpcFaceUiKey = "tex_npcface";

    /// <summary>Animated portrait for the whole dialogue; empty to use the portraits in the dialogue's table rows.</summary>
    string _spinePrefabName = "";
    /// <summary>The current animated portrait, kept so that its animation does not restart on each page.</summary>
    (string Name, string Key) _spineTexture;

    protected virtual bool HasNPCPortrait => false;

    [PublicAPI]
    public void SetSpineNPCFace(string name, NPCTalkTriggerData talkData)
    {
        _spinePrefabName = name;
        SetNPCFace(name, isSpine: true, talkData);
    }

    protected virtual string GetNPCPortraitLocalDirPath() => "UI/Npc";
    protected string GetNPCPortraitLocalPath(string textureFileName) => $"{GetNPCPortraitLocalDirPath()}/{textureFileName}";

    protected virtual void OnSetNPCFace_HideNpcPortrait() => SetVisible(TextureNpcFaceUiKey, false);

    /// <summary>Shows the UI element that contains the speaker's portrait, and returns the element's key.</summary>
    protected virtual string OnSetNPCFace_ShowNpcPortrait(NPCTalkTriggerData talkData)
    {
        SetVisible(TextureNpcFaceUiKey, true);
        return TextureNpcFaceUiKey;
    }

    protected virtual void SetSmallPortrait(string? path) { }

    void SetNPCFace(string? name, bool isSpine, NPCTalkTriggerData talkData)
    {
        if (string.IsNullOrEmpty(name))
        {
            OnSetNPCFace_HideNpcPortrait();
            return;
        }
        var key = OnSetNPCFace_ShowNpcPortrait(talkData);
        var isAlreadyShown = isSpine && _spineTexture == (name, key);
        if (isAlreadyShown)
            return;
        _spineTexture = isSpine ? (name, key) : default;
        if (isSpine)
        {
            // Passes true, because the table's template names have no file extension.
            SetSpine(key, "UI/Spine/" + name, isExtensionExceptedPath: true);
            return;
        }
        // Removes the previous animated portrait by passing an empty path.
        SetSpine(key, path: "", isExtensionExceptedPath: false);
        SetTexture(key, GetNPCPortraitLocalPath(name));
    }
}
