namespace VYRShareLib;

/// <summary>A model in the world: a player's, a monster's, an NPC's or a field object's.</summary>
[TableRecord, TableUnion(nameof(Type), typeof(PlayerModelData), typeof(NonPlayerModelData))]
public abstract partial class ModelData : ModelDataBase
{
    /// <summary>The model that is shown for players whose own model is still loading.</summary>
    public const int _DUMMY_MODEL_ID_ = 900;

    public abstract ModelType Type { get; }

    [Index(9)] public virtual float walkSpeed { get; set; } // the speed that fits the walk animation
    [Index(10)] public virtual float runSpeed { get; set; }
    [Index(11)] public virtual string? characterSprite { get; set; }
    [Index(12)] public virtual bool preload { get; set; }
    [Index(13)] public virtual eModelType modelType { get; set; }
    [Index(14)] public virtual eHairType hairType { get; set; }
    [Index(15)] public virtual string?[]? ModelingWeaponFileName { get; set; } // for the right hand and the left
    [Index(16)] public virtual byte radius { get; set; } // this and all below in tenths of a metre
    [Index(17)] public virtual byte height { get; set; }
    [Index(18)] public virtual short colSize { get; set; }
    [Index(19)] public virtual float pickWidth { get; set; }
    [Index(20)] public virtual float pickHeight { get; set; }

    /// <summary>The paths of the hair under a helmet and of the three hairstyles. Ex is for awakened characters.</summary>
    [JsonIgnore] public string Hair_Type0 = "", Hair_Type1 = "", Hair_Type2 = "", Hair_Type3 = "";
    [JsonIgnore] public string Hair_TypeEx1 = "", Hair_TypeEx2 = "", Hair_TypeEx3 = "";

    /// <summary>The path of clips that replace those of the model.</summary>
    [JsonIgnore] public string overrideAniClipBundlePath = "";

    public bool IsDummyModel() => modelId == _DUMMY_MODEL_ID_;

    public void SetHair_Type0(string path) => Hair_Type0 = path;
    public void SetHair_Type1(string path, string awakened)
    {
        Hair_Type1 = path;
        Hair_TypeEx1 = awakened;
    }
    public void SetHair_Type2(string path, string awakened)
    {
        Hair_Type2 = path;
        Hair_TypeEx2 = awakened;
    }
    public void SetHair_Type3(string path, string awakened)
    {
        Hair_Type3 = path;
        Hair_TypeEx3 = awakened;
    }

    public void InitModelingWeaponFileName() => ModelingWeaponFileName = new string?[2];

    public void SetModelingWeaponFileName(string name, int index)
    {
        if (ModelingWeaponFileName is { } weapons && index < weapons.Length)
            weapons[index] = name;
    }

    public void SetWalkSpeed(float speed) => walkSpeed = speed;
    public void SetRunSpeed(float speed) => runSpeed = speed;
    public void SetOverrideAnimAsset(string folder) => overrideAniClipBundlePath = folder;

    /// <param name="isExtendWeapon">whether the weapon in hand has attacks of its own</param>
    public abstract AttackParam GetAttackParam(bool isExtendWeapon);
}
