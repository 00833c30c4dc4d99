using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Controls a player's character. Other players show a placeholder model until the server sends their equipment.</summary>
public class cPC : cBattleController
{
    public override eCharType GetControlType() => eCharType.PC;

    public override void SetModel(int modelId)
    {
        if (modelId == _modelId)
            return;
        // Requests the hair before the body, because EquipHairModel needs the hair as soon as the body has loaded.
        ModelController.PreloadHair(modelId, Rules.styleId, _zcc.IsCheckedShowHelmet(), Rules.IsAwakenClass());
        LoadModel(modelId);
    }

    /// <summary>Shows a weapon on the model. A costume may show a weapon of its own instead.</summary>
    public override void SetWeaponId(ModelController model, int weaponId, int costumeId)
    {
        var tables = DataManager.Instance;
        if (tables.GetItemData(weaponId) is not { } weapon)
            return;
        var costume = tables.GetItemData(costumeId);
        if (costume is null || !costume.IsCostume())
        {
            model.EquipWeapon(weapon);
            return;
        }
        var row = tables.GetCostumeWeaponData(costume.enchantGroup, weapon.enchantNum, weapon.equipHand, weapon.equipSlot);
        if (row is { showOriginalWeapon: true })
            model.EquipWeapon(weapon);
        else
            // Shows the costume's weapon, or an empty hand if the costume has no model for this weapon.
            model.EquipCostumeWeapon(row, row?.equipHand ?? weapon.equipHand);
    }

    [PublicAPI] public bool IsHelmetModel() => _modelDataBase is ModelData { hairType: eHairType.Helmet };

    public void SetHairModel(bool showHelmet, bool isAwaken)
    {
        if (_modelBase is ModelController model && model != null)
            model.EquipHairModel(Rules.styleId, Rules.charId, showHelmet, isAwaken);
    }

    protected override int GetInstallModelId() => ModelData._DUMMY_MODEL_ID_;

    protected override void InitWeaponId(ModelController model, ModelData? modelData, int mainId, int subId, int costumeId)
    {
        SetWeaponId(model, mainId != 0 ? mainId : _zcc.GetBaseItemId(eEquipSlot.WeaponMain), costumeId);
        SetWeaponId(model, subId != 0 ? subId : _zcc.GetBaseItemId(eEquipSlot.WeaponSub), costumeId);
    }

    protected override void OnModelLoad()
    {
        var model = (ModelController)_modelBase!;
        // Sets the class before base.OnModelLoad, because a rider's height in the saddle depends on the class.
        model.SetBaseClassType((int)Rules.characterStatData!.GetBaseClassType());
        if (_modelId == ModelData._DUMMY_MODEL_ID_ && model.GetComponent<DummyController>() is { } dummy)
            dummy.SetClassType(Rules.characterClass);
        base.OnModelLoad();
    }

    protected override void OnAniExit(AniStateDelegate asd, AnimatorStateInfo state)
    {
        base.OnAniExit(asd, state);
        if (asd.aniType.IsAttackAni())
            _zcc.PlayBulletEffect();
    }
}
