using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The weapon that each class crafts, and the one that it uses up for it.</summary>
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
