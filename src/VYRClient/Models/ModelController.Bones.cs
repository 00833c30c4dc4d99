/*
 * Finds the nodes of a model to which weapons, effects and name cards attach, and caches them by
 * type and by name. InitBone scans the hierarchy once and fills an array indexed by
 * eCacheBoneType; until then, lookups of the listed bones return null. Lookups by type only read
 * that array. Lookups by name turn a listed name into its type first, and search the hierarchy on
 * demand for other names, which a dictionary then remembers.
 */
using Engine;

namespace VYRClient;

// Bones to which the game attaches objects.
public partial class ModelController
{
    const int BoneCount = (int)eCacheBoneType.__MAX__;

    /// <summary>
    /// The order must match eCacheBoneType, because a name's index is cast to that enum: "Effect_R"
    /// at index 3 becomes the type with value 3.
    /// </summary>
    static readonly string[] mCacheBoneNames =
    [
        "Root", "Weapon_Bone_R", "Weapon_Bone_L", "Effect_R", "Effect_L", "Effect_Head", "Effect_Hit", "Effect_Bottom",
        "Socket_weapon_R", "Socket_weapon_L", "Effect_Namecard", "Bip001 Head",
    ];

    /// <summary>Whether weapons never move to the back, as with a guard's spear or an elder's cane.</summary>
    public bool keepsWeaponsInHand;

    readonly Transform?[] mCacheBoneTransforms = new Transform?[BoneCount];
    /// <summary>
    /// Holds only names outside mCacheBoneNames. Failed searches are not stored, so they run again
    /// on the next call.
    /// </summary>
    readonly Dictionary<string, Transform> _customCacheBoneList = [];
    Transform? baseBone;
    bool isWeaponSocket;

    [PublicAPI] public IReadOnlyList<Transform?> GetCacheBones() => mCacheBoneTransforms;
    [PublicAPI] public IReadOnlyList<string> GetCacheBoneNames() => mCacheBoneNames;
    [PublicAPI] public bool IsWeaponSocket() => isWeaponSocket;

    public static eCacheBoneType GetCacheBoneType(string boneName)
    {
        var index = Array.IndexOf(mCacheBoneNames, boneName);
        // Uses __MAX__ to mean that the name is not a listed bone.
        return index >= 0 ? (eCacheBoneType)index : eCacheBoneType.__MAX__;
    }

    /// <summary>Returns the bone, or null if the model lacks it.</summary>
    public Transform? GetCacheBone(eCacheBoneType type)
    {
        if (type >= eCacheBoneType.__MAX__)
            return null;
        var bone = mCacheBoneTransforms[(int)type];
        // Returns null for a destroyed bone, because it would pass the callers' test "is { }".
        return bone != null ? bone : null;
    }

    public Transform? GetNamecardBone() => GetCacheBone(eCacheBoneType.Namecard);
    public Transform? FindBone(eCacheBoneType type) => GetCacheBone(type);

    public Transform? FindBone(string boneName)
    {
        var type = GetCacheBoneType(boneName);
        if (type != eCacheBoneType.__MAX__)
            return GetCacheBone(type);
        // Returns the cached node if it is still part of the model.
        if (_customCacheBoneList.TryGetValue(boneName, out var known) && known != null && known.IsUnder(Transform))
            return known;
        var found = Object.FindDeep(boneName);
        if (found == null)
            return null;
        _customCacheBoneList[boneName] = found.Transform;
        return found.Transform;
    }

    /// <summary>
    /// Skips missing and destroyed bones. If Bottom falls back to Root, the action runs twice on
    /// that node.
    /// </summary>
    [PublicAPI]
    public void execCacheBone(Action<Transform>? action)
    {
        foreach (var bone in mCacheBoneTransforms)
        {
            if (bone != null)
                action?.Invoke(bone);
        }
    }

    public void InitBone()
    {
        // The scan sets baseBone, so later calls keep the cached bones.
        if (baseBone == null)
            CalcCacheBone();
    }

    /// <summary>Finds the bones of <see cref="eCacheBoneType"/> by their names.</summary>
    void CalcCacheBone()
    {
        Array.Clear(mCacheBoneTransforms);
        _customCacheBoneList.Clear();
        baseBone = Transform;
        var finds = 0;
        foreach (var node in Object.AllInChildren<Transform>(inactiveToo: true))
        {
            var isBone = InsertCachingBone(node.Name, node);
            if (isBone)
                finds++;
            if (finds == BoneCount)
                break;
        }
        // Runs after the loop, because Root may be visited late. Without a Root, Bottom stays
        // null.
        if (GetCacheBone(eCacheBoneType.Bottom) == null)
            mCacheBoneTransforms[(int)eCacheBoneType.Bottom] = GetCacheBone(eCacheBoneType.Root);
        // One socket on either side is enough. Set keepsWeaponsInHand before the scan, because the
        // result is stored here.
        isWeaponSocket = !keepsWeaponsInHand && (GetCacheBone(eCacheBoneType.SocketWL) != null || GetCacheBone(eCacheBoneType.SocketWR) != null);
    }

    bool InsertCachingBone(string name, Transform node)
    {
        var type = GetCacheBoneType(name);
        if (type != eCacheBoneType.__MAX__)
            mCacheBoneTransforms[(int)type] = node;
        return type != eCacheBoneType.__MAX__;
    }
}
