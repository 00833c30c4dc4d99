using System.Collections;
using System.Globalization;
using System.Reflection;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>
/// Writes the data that the client's managers hold about the hero and the account as lines of text. Two clients with the same data have the same lines.
/// Reads the serialized members of messages and records, and all fields of the client's own classes. Skips scene objects, components, callbacks and
/// empty values.
/// </summary>
static class ClientState
{
    const int Deepest = 5;

    /// <summary>Members that are not compared.</summary>
    static readonly HashSet<string> Passing =
    [
        // Times, positions, health and actor ids, which can differ after any login.
        "_delayActionProcess", "_pcZCCRef", "_timeHuntOrCollectUpdate", "TimeInfo", "loginCount", "lastLogout", "lastUpdatedTime",
        "timeDuration", "durationTime", "curHP", "currentHP", "zId", "attackerzId", "position", "pos", "lastPositionX", "lastPositionY", "lastPositionZ", "lastZoneId",
        "communityMemberMapInfo", "waitMatchTime",
        // Data cached for a window or notice. Windows request it again when they open.
        "_slotedSkills", "listDropItems", "killername", "dicReceiveItem", "RecommendGuildList", "mapShop", "NextRefreshTime", "sellHistoryList", "eventCouponId",
        "eventCouponEntryCount", "_claimed", "buyHistoryList", "MyOwnerGuildInfo", "_dicRewardShopItemList", "_dicRewardShopReceiptList", "_tempActivedQuestList",
        "canJoinDateAfterGuildSecession", "secessionDate",
        // The date of an item, by which the client only sorts the items to salvage.
        "regDateForClient",
        // Members that the client never reads for its own hero.
        "slotType", "itemExp", "freeTeleportExtendCount", "taxChangeDate", "weaponMainId", "skillIdentity",
    ];

    static readonly eContentsType[] PassingManagers = [eContentsType.Chat];

    static readonly Dictionary<Type, List<(string Name, Func<object, object?> Read)>> _members = [];

    public static List<string> Read()
    {
        List<string> lines = [];
        for (var type = eContentsType.None; type < eContentsType.__MAX__; type++)
        {
            if (!PassingManagers.Contains(type) && ContentsManager.Instance[type] is { } manager)
                Describe(lines, $"{type}", manager);
        }
        Describe(lines, "Account", AccountInfo.Instance);
        Describe(lines, "Quests", QuestManager.Instance);
        var hero = ZonePlayer.OwnCharacter!.GetCharacterAi();
        lines.AddRange(Stat.GetAllValues().Where(stat => hero.GetStat(stat) != 0).Select(stat => $"Hero.{stat}: {hero.GetStat(stat)}"));
        Describe(lines, "Hero.character", hero.character);
        return lines;
    }

    /// <summary>Returns the lines that only one state has, with "- " for <paramref name="seen"/> and "+ " for <paramref name="fresh"/>.</summary>
    public static List<string> Differences(List<string> seen, List<string> fresh)
    {
        var more = seen.ToList();
        var less = fresh.ToList();
        foreach (var line in fresh)
            more.Remove(line);
        foreach (var line in seen)
            less.Remove(line);
        return [.. more.Select(static line => "- " + line), .. less.Select(static line => "+ " + line)];
    }

    /// <summary>Returns the names of the members that are equal in two messages of a class.</summary>
    public static IEnumerable<string> Alike(IPacket one, IPacket other) =>
        MembersOf(one.GetType()).Where(member => Line(member.Read(one), 0, []) == Line(member.Read(other), 0, [])).Select(static member => member.Name);

    /// <summary>Adds a line for each value. An element of a list gets one line with all its members.</summary>
    static void Describe(List<string> lines, string where, object? value, int depth = 0)
    {
        if (value is AlarmManager.stAlarm { alarmType: AlarmManager.eAlarmType.ItemGain })
            return;
        if (value is IDictionary map && depth < Deepest)
        {
            foreach (var entry in Entries(map))
                Describe(lines, $"{where}[{Line(entry.Key, 0, [])}]", entry.Value, depth + 1);
        }
        else if (value is IEnumerable all and not string)
        {
            foreach (var element in all)
            {
                if (Line(element, 0, []) is { Length: > 0 } text)
                    lines.Add($"{where}: {text}");
            }
        }
        else if (value is not (null or Quest { isCompleted: not 0 }) && depth < 3 && (depth == 0 || value is not (Delegate or SceneObject or Component))
            && MembersOf(value.GetType()) is [_, ..] members)
        {
            foreach (var (name, read) in members)
                Describe(lines, $"{where}.{name}", read(value), depth + 1);
        }
        else if (Line(value, 0, []) is { Length: > 0 } text)
        {
            lines.Add($"{where}: {text}");
        }
    }

    static string Line(object? value, int depth, HashSet<object> outer)
    {
        switch (value)
        {
            case null or Delegate or SceneObject or Component or Type or WeakReference or IEnumerator: return "";
            case false: return "";
            case string text: return text;
            case DateTime time: return time == default ? "" : time.ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture);
            case TimeSpan span: return span == default ? "" : $"{span.TotalMinutes:0}m";
            case float or double: return Math.Round(Convert.ToDouble(value, CultureInfo.InvariantCulture)) is not 0 and var number ? $"{number}" : "";
            case IFormattable when value is Enum || value.GetType().IsPrimitive: return Convert.ToInt64(value, CultureInfo.InvariantCulture) == 0 ? "" : $"{value}";
        }
        if (depth > Deepest || !outer.Add(value))
            return "";
        try
        {
            if (value is IDictionary map)
                return Join(Entries(map).Select(entry => Line(entry.Key, depth + 1, outer) + "=" + Line(entry.Value, depth + 1, outer)).Order(StringComparer.Ordinal));
            if (value is IEnumerable all)
                return Join(all.Cast<object?>().Select(element => Line(element, depth + 1, outer)).Order(StringComparer.Ordinal));
            // Leaves out the progress of a completed quest, which only the server still counts.
            if (value is Quest { isCompleted: not 0 } quest)
                return $"({quest.questId} is done, {quest.isCompleted} {quest.state})";
            return Join(MembersOf(value.GetType()).Select(member => (member.Name, Text: Line(member.Read(value), depth + 1, outer)))
                .Where(static member => member.Text.Length > 0)
                .Select(static member => $"{member.Name}={member.Text}"));
        }
        finally
        {
            outer.Remove(value);
        }

        static string Join(IEnumerable<string> parts) => string.Join(' ', parts) is { Length: > 0 } text ? $"({text})" : "";
    }

    /// <summary>Enumerates a dictionary as entries. Cast&lt;DictionaryEntry&gt;() would fail, because the plain enumerator returns KeyValuePair.</summary>
    static IEnumerable<DictionaryEntry> Entries(IDictionary map)
    {
        foreach (DictionaryEntry entry in map)
            yield return entry;
    }

    static List<(string Name, Func<object, object?> Read)> MembersOf(Type type)
    {
        if (_members.TryGetValue(type, out var known))
            return known;
        List<(string, Func<object, object?>)> found = [];
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var isShared = type.Assembly == typeof(IPacket).Assembly;
        for (var level = type; level is not null && level != typeof(iContents) && (isShared || level.Assembly == typeof(AccountInfo).Assembly); level = level.BaseType)
        {
            found.AddRange(level.GetFields(own).Where(field => !isShared || field.IsDefined(typeof(WireAttribute)))
                .Select(static field => (NameOf(field.Name), (Func<object, object?>)field.GetValue)));
            if (isShared)
            {
                found.AddRange(level.GetProperties(own).Where(static property => property.IsDefined(typeof(WireAttribute)))
                    .Select(static property => (property.Name, (Func<object, object?>)property.GetValue)));
            }
        }
        found.RemoveAll(static member => Passing.Contains(member.Item1));
        return _members[type] = found;

        // Returns the property's name for a backing field, such as "<Name>k__BackingField".
        static string NameOf(string field) => field.StartsWith('<') ? field[1..field.IndexOf('>')] : field;
    }
}
