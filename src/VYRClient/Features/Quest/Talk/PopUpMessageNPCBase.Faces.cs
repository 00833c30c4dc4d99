using VYRShareLib;

namespace VYRClient;

// The face of the one who speaks: a picture, or a template that moves.
[OptionalKeys("tex_npcface")]
public abstract partial class PopUpMessageNPCBase
{
    protected const string TextureNpcFaceUiKey = "tex_npcface";

    /// <summary>A moving face in place of those of this talk's rows.</summary>
    string _spinePrefabName = "";
    /// <summary>The moving face that is shown and where, so that it goes on moving from page to page.</summary>
    (string Name, string Key) _spineTexture;

    protected virtual bool HasNPCPortrait => false;

    public void SetSpineNPCFace(string name, NPCTalkTriggerData talkData)
    {
        _spinePrefabName = name;
        SetNPCFace(name, isSpine: true, talkData);
    }

    protected virtual string GetNPCPortraitLocalDirPath() => "UI/Npc";
    protected string GetNPCPortraitLocalPath(string textureFileName) => $"{GetNPCPortraitLocalDirPath()}/{textureFileName}";

    protected virtual void OnSetNPCFace_HideNpcPortrait() => SetVisible(TextureNpcFaceUiKey, false);

    /// <summary>Shows the place for the row's face, and tells its key.</summary>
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
        if (isSpine && _spineTexture == (name, key))
            return;
        _spineTexture = isSpine ? (name, key) : default;
        SetSpine(key, isSpine ? "UI/Spine/" + name : "", isSpine);
        if (!isSpine)
            SetTexture(key, GetNPCPortraitLocalPath(name));
    }
}
