using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>For each class, the weapon to craft, and the old weapon that it is made from.</summary>
public class LockTutorialCraftRecipeInfo : Component
{
    [TemplateData]
    public class CraftRecipeInfo
    {
        public eCharacterClassType charClassType;
        public int craftRecipeID, unEquipMaterialWeaponItemID;
    }

    public List<CraftRecipeInfo> _craftRecipeInfoList = [];
}
