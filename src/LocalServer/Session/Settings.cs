using VYRShareLib;

namespace LocalServer;

/// <summary>Saves the settings that clients send for their account and character.</summary>
static class Settings
{
    /// <summary>Limits that keep clients from filling the save database with settings.</summary>
    const int MaxSettings = 200, MaxSettingLength = 1000;

    public static void Register(GameServer server)
    {
        server.On<CS_GameConfigUpdate, SC_GameConfigUpdate>(Update);
        server.On<CS_BattleOption, SC_BattleOption>(ChooseOpponents);
    }

    static SC_BattleOption ChooseOpponents(Player player, CS_BattleOption request)
    {
        player.Account.Info.pkOption = (short)request.pkOption;
        player.Save();
        return new SC_BattleOption { pkOption = request.pkOption };
    }

    static SC_GameConfigUpdate Update(Player player, CS_GameConfigUpdate request)
    {
        var isStored = Merge(player.Account.Settings, request.accountConfigDic);
        if (isStored && request.characterConfigDic.Count > 0)
        {
            var settings = player.Session!.Character?.Settings;
            isStored = settings is not null && Merge(settings, request.characterConfigDic);
        }
        player.Save();
        return new SC_GameConfigUpdate { result = isStored ? eCommonResult.Success : eCommonResult.InvalidArgument };
    }

    /// <summary>Copies changes into the stored settings. Stops and returns false at the first that exceeds a limit.</summary>
    static bool Merge(Dictionary<string, string> settings, Dictionary<string, string> changes)
    {
        foreach (var (key, value) in changes)
        {
            if (key.Length > MaxSettingLength || value is null || value.Length > MaxSettingLength)
                return false;
            if (settings.Count == MaxSettings && !settings.ContainsKey(key))
                return false;
            settings[key] = value;
        }
        return true;
    }
}
