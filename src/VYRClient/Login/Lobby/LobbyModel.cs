using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A model in the character creation. Its hair, hair colour and weapons can be changed.</summary>
public class LobbyModel : Component
{
    const string ModelFile = "loadingpreview/LobbyModelData";
    const string _WEAPON_BONE_NAME_L_ = "Weapon_Bone_L", _WEAPON_BONE_NAME_R_ = "Weapon_Bone_R";
    const string _HEAD_BONE_NAME = "Bip001 Head", _NECK_BONE_NAME = "Effect_Head", _FOOT_BONE_NAME = "Effect_Bottom";

    static readonly int IdleState = Animator.HashOf("Idle");
    static LoaderLobbyModel? lobbyModelData;

    /// <summary>The character's race, a value of <see cref="eLobbyCharacterId"/>.</summary>
    public int characterID;
    public int hairKey = 1;
    public int hairColorKey = 1;

    /// <summary>Component that turns the head towards the camera. Null if the model has none.</summary>
    public AimIK? lookIK;

    Transform? _weaponAttachBoneL, _weaponAttachBoneR;
    Animator? characterAnim;
    SceneObject? _hairObj, weaponL, weaponR;
    float maxWeight;

    public Transform? _headBone { get; set; }
    public Transform? _neckBone { get; set; }
    public Transform? _footBone { get; set; }
    public Animator? mAnimator => characterAnim;

    /// <summary>Table row of the model's race, or null.</summary>
    public LobbyModelData? LobbyModelData
    {
        get
        {
            if (lobbyModelData is null)
            {
                var rows = CsvAssets.Read<LobbyModelData>(ModelFile);
                lobbyModelData = new LoaderLobbyModel();
                lobbyModelData.SetData(rows);
            }
            return lobbyModelData.GetLobbyModelData(characterID);
        }
    }

    protected override void OnWake()
    {
        lookIK = GetComponent<AimIK>();
        if (lookIK != null)
            maxWeight = lookIK.Weight;
        Init(initOnStart: true); // true also creates the hair and the weapons
        if (characterAnim != null)
            characterAnim.Culling = CullingMode.Always;
    }

    public void Init(bool initOnStart)
    {
        characterAnim = GetComponent<Animator>();
        FindBones(Transform);
        if (!initOnStart || LobbyModelData is not { } row)
            return;
        InitHairModel(characterID, hairKey, hairColorKey);
        InitWeapon(row.weaponModel_L00, left: true);
        InitWeapon(row.weaponModel_R00, left: false);
    }

    public void InitHairModel(int characterId, int hairIndex, int colorIndex)
    {
        DestroyNow(_hairObj);
        _hairObj = null;
        var body = FindBody();
        if (body == null)
            return;
        _hairObj = Make(GetHairFileName(hairIndex), Object);
        if (_hairObj == null)
            return;
        _hairObj.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        var hair = _hairObj.GetOrAddComponent<HairModelBase>();
        if (hair.smRenderer == null)
            return;
        hairKey = hairIndex;
        hairColorKey = colorIndex;
        if (_headBone != null)
            hair.CombineHair(_headBone, hairRenderer: hair.smRenderer, body, new ShaderProperties());
        ColorHair(hair, characterId, hairIndex, colorIndex);
    }

    public void ChangeHairColor(int characterId, int hairIndex, int colorIndex)
    {
        if (_hairObj == null)
            return;
        var hair = _hairObj.GetOrAddComponent<HairModelBase>();
        if (hair.smRenderer != null)
            ColorHair(hair, characterId, hairIndex, colorIndex);
    }

    void ColorHair(HairModelBase hair, int characterId, int hairIndex, int colorIndex)
    {
        hair.ChangeHairColorLobby(characterId, hairIndex, colorIndex);
        var values = hair.smRenderer!.Properties!;
        values.Set(Material.Complexion, HairModelBase.ComplexionFor(hair.GetHairColor()));
        values.Set(Material.Dye, HairModelBase.DyeFor(hairIndex, colorIndex));
        // Applies the colours to all meshes of the model: Complexion tints the skin, and Dye the clothes.
        foreach (var renderer in Object.AllInChildren<SkinnedRenderer>(inactiveToo: true))
            renderer.Properties = values;
    }

    /// <summary>Replaces the model's weapons by those of an armour set.</summary>
    /// <param name="armorKey">number of the armour set, 0 to 2</param>
    public void ChangeWeapon(int armorKey)
    {
        if (LobbyModelData is not { } row || armorKey is < 0 or > 2)
            return;
        InitWeapon(armorKey switch { 0 => row.weaponModel_L00, 1 => row.weaponModel_L01, _ => row.weaponModel_L02 }, left: true);
        InitWeapon(armorKey switch { 0 => row.weaponModel_R00, 1 => row.weaponModel_R01, _ => row.weaponModel_R02 }, left: false);
    }

    /// <summary>Replaces the weapon in one hand. Does nothing before OnWake, or if the new weapon is missing.</summary>
    public void InitWeapon(string? weaponName, bool left)
    {
        var hand = left ? _weaponAttachBoneL : _weaponAttachBoneR;
        if (hand == null)
            return;
        var weapon = Make(weaponName, hand.Object);
        if (weapon == null)
            return;
        DestroyNow(left ? weaponL : weaponR);
        weapon.SetLayerDeep(Object.Layer);
        weapon.Transform.SetLocal(Vector3.Zero, weapon.Transform.LocalRotation, Vector3.One);
        if (left)
            weaponL = weapon;
        else
            weaponR = weapon;
    }

    public string? GetHairFileName(int hairIndex) => hairIndex switch
    {
        0 or 1 => LobbyModelData?.hairModel00,
        2 => LobbyModelData?.hairModel01,
        3 => LobbyModelData?.hairModel02,
        _ => null,
    };

    /// <summary>Turns the head towards the camera while the idle animation plays, a little further with each call.</summary>
    [PublicAPI] public void SetLookIK() => SetLookIK(characterAnim != null && characterAnim.CurrentState.ShortNameHash == IdleState);

    [PublicAPI]
    public void SetLookIK(bool enable)
    {
        if (lookIK != null)
            lookIK.Weight = enable ? Math.Min(maxWeight, lookIK.Weight + Clock.Delta * 2) : 0;
    }

    [PublicAPI]
    public static void RemoveWeaonEffect(MeshRenderer?[]? weapons, Material[] defaultWeaponMat)
    {
        foreach (var weapon in weapons ?? [])
        {
            if (weapon != null)
                weapon.Materials = defaultWeaponMat;
        }
    }

    static SceneObject? Make(string? file, SceneObject? parent) =>
        UIResources.Make(GameConfig.IsLoadingSkillPreview && !string.IsNullOrEmpty(file) ? "LoadingPreview/" + file : file, parent);

    SkinnedRenderer? FindBody()
    {
        // Includes inactive objects, because during OnWake no child is active in the hierarchy yet.
        foreach (var renderer in Object.AllInChildren<SkinnedRenderer>(inactiveToo: true))
        {
            if (renderer.Object.Active && renderer.Object.Layer == VYRExtensions.idxLayerCharacterMesh)
                return renderer;
        }
        return null;
    }

    /// <summary>Finds the bones by name. If several bones have the same name, the last one is used.</summary>
    void FindBones(Transform below)
    {
        foreach (var bone in below.Children)
        {
            switch (bone.Name)
            {
                case _WEAPON_BONE_NAME_L_: _weaponAttachBoneL = bone; break;
                case _WEAPON_BONE_NAME_R_: _weaponAttachBoneR = bone; break;
                case _HEAD_BONE_NAME: _headBone = bone; break;
                case _NECK_BONE_NAME: _neckBone = bone; break;
                case _FOOT_BONE_NAME: _footBone = bone; break;
            }
            FindBones(bone);
        }
    }
}
