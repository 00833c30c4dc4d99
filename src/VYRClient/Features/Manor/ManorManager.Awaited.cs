/*
 * Answers false for every zone id and ignores the battle notices: these methods read no argument,
 * change no state and show nothing, so a caller that tests IsManorZone takes its path for zones
 * without a manor.
 */
using VYRShareLib;

namespace VYRClient;

public partial class ManorManager
{
    public bool IsManorZone(int zoneId) => false; // TODO(Manor)
    public void OnBattleEnterTimeStartNotied(int manorId, List<ManorScrambleGuild> guilds, SC_ZoneBattleNotify notice) { } // TODO(Manor)
    public void OnBattleEnterTimeEndNotification(int manorId) { } // TODO(Manor)
    public void OnBattleStart(Manor manor, TimeSpan remain, List<ManorScrambleGuild> guilds) { } // TODO(Manor)
    public void OnSyncBattleTime(int manorId, TimeSpan remain) { } // TODO(Manor)
    public void OnBattleUpdate(Manor manor, List<ManorScrambleGuild> guilds) { } // TODO(Manor)
    public void OnBattleResult(int manorId, string? winGuildName, List<ManorScrambleGuild> guilds) { } // TODO(Manor)
    public void OnBattleEnd(int manorId) { } // TODO(Manor)
}
