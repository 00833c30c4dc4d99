using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Settings of the enchanting tutorial: for each scroll, the item that each class enchants with it.</summary>
public class LockTutorialEnchantInfo : Component
{
    [TemplateData]
    public class ClassTypeEnchantInfo
    {
        public eCharacterClassType charClassType;
        public int targetItemID;
    }

    [TemplateData]
    public class EnchantInfo
    {
        public int id, scrollItemID;
        public List<ClassTypeEnchantInfo> classTypeEnchantInfoList = [];
    }

    public List<EnchantInfo> _enchantInfoList = [];
}
