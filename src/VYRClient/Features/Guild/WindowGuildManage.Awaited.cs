/*
 * Gives the two guild windows and the tooltip members that other code can call. The methods have
 * empty bodies, so a call changes nothing; SelectedGuildCard alone keeps a value, which is null
 * until a caller sets it.
 */
using VYRShareLib;

namespace VYRClient;

public partial class WindowGuildManage
{
    public void RefreshGuildManage() { } // TODO(Guild)
    public void DidGiveUpOwnedManor() { } // TODO(Guild)
    public void OnUpdateAllianceOrHostileGuild() { } // TODO(Guild)
    public void OnGuildRelationSearch(short totalPage, List<GuildSimple> guildSimpleList) { } // TODO(Guild)
    public void OnGuildRaidOpen(int guildRaidID) { } // TODO(Guild)
    public void SetGuildRaidAllClose() { } // TODO(Guild)
    void RefreshGuildInfo() { } // TODO(Guild)
}

public partial class WindowGuildJoin
{
    public UICard? SelectedGuildCard { get; set; } // TODO(Guild)
    public void RefreshSearchResult() { } // TODO(Guild)
}

public static class PopupGuildTooltip
{
    public static void ShowInfo(Guild? guild) { } // TODO(Guild)
}
