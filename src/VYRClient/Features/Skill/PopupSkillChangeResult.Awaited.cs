/*
 * Takes the old and new item and returns without showing anything.
 */
using VYRShareLib;

namespace VYRClient;

public partial class PopupSkillChangeResult
{
    public static void EnchantShow(Item oldItem, Item newItem) { } // TODO(Skill)
}
