/*
 * Yields popup id 0 for any arguments, the value that means no dialogue opened.
 */
namespace VYRClient;

public partial class PopUpMessageNPC
{
    public static int Show(int id, int zid, int charid, int originTalkId, ZoneCharacterControl? zccForLookAt) => 0; // TODO(Quest)
}
