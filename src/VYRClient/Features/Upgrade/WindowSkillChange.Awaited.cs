/*
 * Declares an OpenShop with an empty body, which does nothing.
 */
namespace VYRClient;

public partial class WindowSkillChange
{
    public static void OpenShop(int npcZId) { } // TODO(Upgrade)
}
