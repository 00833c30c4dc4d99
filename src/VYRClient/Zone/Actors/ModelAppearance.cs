using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>What a character looks like: enough to make a second figure of it, and to know when that one is out of date.</summary>
public readonly record struct ModelAppearance(int ModelId, int StyleId, int CharacterId, int WeaponMain, int WeaponSub, int CostumeId, bool ShowsHelmet)
{
    /// <returns>none before the character's own model has come</returns>
    public static ModelAppearance? Of(ZoneCharacterControl character)
    {
        if (character.Model == null)
            return null;
        var info = character.charInfo;
        return new(character.Model.GetModelId(), info.styleId, info.characterId, Weapon(info.weaponMainId, eEquipSlot.WeaponMain), Weapon(info.weaponSubId, eEquipSlot.WeaponSub),
            character.CostumeId, (info.equipView & (short)eEquipVisibilityFlag.Helm) != 0);

        int Weapon(int worn, eEquipSlot slot) => worn != 0 ? worn : character.GetBaseItemId(slot);
    }

    /// <summary>The figure belongs to the stage, which has to be active.</summary>
    public ModelController? Make(SceneObject stage) =>
        ModelController.CreateModelSyncAndNotPooling(ModelId, StyleId, CharacterId, WeaponMain, WeaponSub, CostumeId, ShowsHelmet, stage, stage, null);
}
