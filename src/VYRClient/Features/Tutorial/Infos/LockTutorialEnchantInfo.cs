using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The scrolls to use, each with the items to enchant by class.</summary>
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
