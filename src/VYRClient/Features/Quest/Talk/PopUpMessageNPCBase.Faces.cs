using VYRShareLib;

namespace VYRClient;

// The face of the one who speaks: a picture, or a template that moves.
public abstract partial class PopUpMessageNPCBase
{
    protected const string PortraitFolder = "UI/Npc";
    protected const string TextureNpcFaceUiKey = "tex_npcface"; // optional

    /// <summary>A moving face in place of those of this talk's rows.</summary>
    string _spinePrefabName = "";
    /// <summary>The moving face that is shown and where, so that it goes on moving from page to page.</summary>
    (string Name, string Key) _spineTexture;

    protected virtual bool HasNPCPortrait => false;

    public void SetSpineNPCFace(string name, NPCTalkTriggerData talkData) => SetNPCFace(_spinePrefabName = name, true, talkData);

    /// <summary>Shows the place for the row's face, or none, and tells its key.</summary>
    protected virtual string ShowFacePlace(NPCTalkTriggerData talkData, bool hasFace)
    {
        SetVisible(TextureNpcFaceUiKey, hasFace);
        return TextureNpcFaceUiKey;
    }

    protected virtual void SetSmallPortrait(string? path) { }

    void SetNPCFace(string? name, bool isSpine, NPCTalkTriggerData talkData)
    {
        string key = ShowFacePlace(talkData, !string.IsNullOrEmpty(name));
        if (string.IsNullOrEmpty(name) || isSpine && _spineTexture == (name, key))
            return;
        _spineTexture = isSpine ? (name, key) : default;
        SetSpine(key, isSpine ? "UI/Spine/" + name : "", isSpine);
        if (!isSpine)
            SetTexture(key, $"{PortraitFolder}/{name}");
    }
}
