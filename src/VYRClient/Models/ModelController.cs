using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The model of a humanoid character.</summary>
public partial class ModelController : ModelBase
{
    static readonly string[] mCacheBoneNames =
    [
        "Root", "Weapon_Bone_R", "Weapon_Bone_L", "Effect_R", "Effect_L", "Effect_Head", "Effect_Hit", "Effect_Bottom",
        "Socket_weapon_R", "Socket_weapon_L", "Effect_Namecard", "Bip001 Head",
    ];

    readonly Transform?[] mCacheBoneTransforms = new Transform?[(int)eCacheBoneType.__MAX__];
    bool _knowsBones;
    ModelData? _modelData;

    public override void SetModelId(int id) => _modelData = DataManager.Instance.GetModelData(id);

    public virtual void ResetAnimatorParameter() { }

    /// <summary>The bone, or none when the figure lacks it.</summary>
    public Transform? GetCacheBone(eCacheBoneType type)
    {
        if (!_knowsBones)
            CalcCacheBone();
        return type < eCacheBoneType.__MAX__ && mCacheBoneTransforms[(int)type] is { } bone && bone != null ? bone : null;
    }

    /// <summary>Lets weapons that move by themselves play: 0 as they are sheathed, 1 as they are drawn.</summary>
    public void PlayWeaponAnimation(int index, bool smooth)
    {
        foreach (var side in (ReadOnlySpan<eCacheBoneType>)[eCacheBoneType.Weapon_L, eCacheBoneType.Weapon_R])
        {
            if (GetCacheBone(side) is not { } bone)
                continue;
            var player = bone.Object.GetInChildren<ClipPlayer>();
            if (player != null && index < player.clips.Count)
                player.CrossFade(player.clips[index].Name, smooth ? 0.2f : 0);
        }
    }

    void CalcCacheBone()
    {
        _knowsBones = true;
        for (var i = 0; i < mCacheBoneNames.Length; i++)
        {
            var bone = Object.FindDeep(mCacheBoneNames[i]);
            mCacheBoneTransforms[i] = bone == null ? null : bone.Transform;
        }
        if (mCacheBoneTransforms[(int)eCacheBoneType.Bottom] == null)
            mCacheBoneTransforms[(int)eCacheBoneType.Bottom] = mCacheBoneTransforms[(int)eCacheBoneType.Root];
    }
}
