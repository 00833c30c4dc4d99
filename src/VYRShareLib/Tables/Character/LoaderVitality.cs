namespace VYRShareLib;

/// <summary>Holds the bonuses for time spent offline, and the prices of higher ones.</summary>
[TableRecord]
public partial class LoaderVitality : BaseLoader
{
    [Index(0)] public virtual Dictionary<short, VitalityUseData>? _logoutBonusDataDict { get; set; }
    [Index(1)] public virtual Dictionary<short, VitalityUseData>? _vitalityUseDataDict { get; set; }
    [Index(2)] public virtual Dictionary<int, RestExpData>? _restExpDataDict { get; set; }

    /// <summary>Reads the tables. Of several prices for one level the last one counts.</summary>
    public override void Read(string dataFilePath)
    {
        var file = dataFilePath + "/GameData/VitalityData.json";
        _restExpDataDict = GetDataMap(file, "RestExpData", (RestExpData row) => row.restExpRank);
        _logoutBonusDataDict = [];
        _vitalityUseDataDict = [];
        foreach (var row in GetDataObjects<VitalityUseData>(file, "VitalityUseData"))
        {
            if (row.vitalityType == eVitalityType.logoutBonus)
                _logoutBonusDataDict[row.vitalityLevel] = row;
            else if (row.vitalityType == eVitalityType.vitality)
                _vitalityUseDataDict[row.vitalityLevel] = row;
        }
    }

    [PublicAPI] public VitalityUseData? GetVitalityDataByRank(short vitalityLevel) => _vitalityUseDataDict?.GetValueOrDefault(vitalityLevel);
    [PublicAPI] public VitalityUseData? GetLogOutBonus(short level) => _logoutBonusDataDict?.GetValueOrDefault(level);
    public RestExpData? GetRestExpData(int rank) => _restExpDataDict?.GetValueOrDefault(rank);

    /// <summary>Returns the highest rank whose time is shorter than <paramref name="restTime"/> minutes. Returns 1 if there is none, or if the rest is longer than the time of the last rank.</summary>
    public short GetVitalityRank(int restTime)
    {
        var current = _restExpDataDict?.Values.OrderBy(row => row.restTime).FirstOrDefault(row => row.restTime >= restTime);
        return (short)Math.Max(1, (current?.restExpRank ?? 1) - 1);
    }

    /// <summary>Returns the price of a level. False if it has none; nothing is changed then.</summary>
    [PublicAPI]
    public bool GetNeedVitalityBonusMoney(short level, ref eCurrencyType currency, ref int needMoney) =>
        GetPrice(GetVitalityDataByRank(level), ref currency, ref needMoney);

    [PublicAPI]
    public bool GetNeedLogoutBonusMoney(short level, ref eCurrencyType currency, ref int needMoney) =>
        GetPrice(GetLogOutBonus(level), ref currency, ref needMoney);

    static bool GetPrice(VitalityUseData? row, ref eCurrencyType currency, ref int needMoney)
    {
        if (row == null)
            return false;
        var constants = DataManager.Instance.GetConfigConstatant();
        if (row.vitalityCurrency == constants.goldItemId)
            currency = eCurrencyType.Gold;
        else if (row.vitalityCurrency == constants.cashItemId)
            currency = eCurrencyType.Cash;
        needMoney = row.amount;
        return true;
    }
}
