using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A character's appearance, used to create a copy of its model.</summary>
public readonly record struct ModelAppearance(int ModelId, int StyleId, int CharacterId, int WeaponMain, int WeaponSub, int CostumeId, bool ShowsHelmet)
{
    /// <returns>null if the character has no model at the moment</returns>
    public static ModelAppearance? Of(ZoneCharacterControl character)
    {
        if (character.Model == null)
            return null;
        var info = character.charInfo;
        var weaponMain = ItemOrBase(info.weaponMainId, eEquipSlot.WeaponMain);
        var weaponSub = ItemOrBase(info.weaponSubId, eEquipSlot.WeaponSub);
        var showsHelmet = (info.equipView & (short)eEquipVisibilityFlag.Helm) != 0;
        return new(character.Model.GetModelId(), info.styleId, info.characterId, weaponMain, weaponSub, character.CostumeId, showsHelmet);

        int ItemOrBase(int itemId, eEquipSlot slot) => itemId != 0 ? itemId : character.GetBaseItemId(slot);
    }

    /// <summary>Creates the model as a child of <paramref name="stage"/>, which must be active.</summary>
    public ModelController? Make(SceneObject stage) =>
        ModelController.CreateModelSyncAndNotPooling(ModelId, StyleId, CharacterId, WeaponMain, WeaponSub, CostumeId, ShowsHelmet,
            owner: stage, parent: stage, createModelCallBack: null);
}
