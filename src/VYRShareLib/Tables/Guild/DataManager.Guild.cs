/*
 * Forwards guild queries to loaderGuild and returns its results unchanged. Lookups by level or
 * position give null for unknown keys, while GetGuildCreateLimitData throws if its table has no
 * row.
 */
namespace VYRShareLib;

public partial class DataManager
{
    [PublicAPI] public int GetGuildEmblemCount() => loaderGuild.GetGuildEmblemCount();
    public Dictionary<int, GuildLevelData> GetGuildLevelDatas() => loaderGuild.GetGuildLevelDatas();
    public GuildLevelData? GetGuildLevelData(int level) => loaderGuild.GetGuildLevelData(level);
    public GuildMemberData? GetGuildMemberData(int position) => loaderGuild.GetGuildMemberData(position);
    public GuildCreationLimit GetGuildCreateLimitData() => loaderGuild.GetGuildCreateLimitData();
}
