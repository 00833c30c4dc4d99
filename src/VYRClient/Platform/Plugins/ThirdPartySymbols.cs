namespace VYRClient;

/// <summary>The names by which the outside services know the game's events.</summary>
public static class ThirdPartySymbols
{
    public const string _FLOW_LOGIN_OZU_ = "Login_Ozu";
    public const string _FUNNEL_01_AppLaunch = "01_AppLaunch";
    public const string _FUNNEL_02_AddDownLoad = "02_AddDownLoad";
    public const string _FUNNEL_03_QWSNComplete = "03_QWSNComplete";
    public const string _FUNNEL_04_GameIntro = "04_GameIntro";
    public const string _FUNNEL_05_CharacterCreateComplete = "05_CharacterCreateComplete";
    public const string _FUNNEL_06_EnterWorld = "06_EnterWorld";

    const int EventsBeforeQuests = 6;

    static readonly string[] MainQuests =
    [
        "zadi의 기사들", "포악한 야수들 Ⅰ", "포악한 야수들 Ⅱ", "포워르의 위협", "실력 검증", "치료제", "zadi", "분실된 성물", "실로네 초원",
        "기사 후보생", "롭의 임무", "위험한 침략자", "악마의 뿔", "롭의 꿈", "기사가 되고 싶은 소녀", "약탈된 보급품", "방화범 소탕", "악마 군단과 타노크",
        "배회하는 감시자", "중부 농장으로!", "농장 보호 임무", "농부 톰의 부탁", "위험에 빠진 벌목지", "목재 수급", "악마 사냥꾼", "이스시의 임무",
        "성물의 행방Ⅰ", "이교도의 위협", "벌목꾼들의 제단", "습격당한 마차", "유적 조사단", "이교도의 습격", "보급품 확보", "이교도 소탕", "하이드 경작지로!",
        "포위된 경작지", "우리쿠스", "지친 기사의 부탁", "무기를 찾아서", "무기 재료를 찾아서 Ⅰ", "무기 재료를 찾아서 Ⅱ", "영웅을 기다린 사람들", "부족한 땔감",
        "암살자 처단", "의문의 악마사냥꾼",
    ];

    /// <summary>The event of a finished main quest, by the quest's Korean name.</summary>
    public static readonly Dictionary<string, string> _questFunnel = MainQuests
        .Select(static (name, i) => (name, funnel: $"{i + 1 + EventsBeforeQuests:00}_1-{i + 1}Main_Complete"))
        .ToDictionary(static quest => quest.name, static quest => quest.funnel);
}
