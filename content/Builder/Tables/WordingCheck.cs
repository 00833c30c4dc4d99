/*
 * Reads each CSV file of texts and yields one message per mistake, which TableStep joins with the
 * other checks' messages to refuse the build. The first row of a file names the languages, column
 * 0 of the later rows holds the text's key, and column 1 is the language against which the
 * placeholders of the others are compared. A column's heading also selects its list of unwanted
 * terms in Names, so the two must be spelled alike. FindIn runs all three checks on each cell, and
 * one cell can give several messages.
 */
using System.Text.RegularExpressions;
using Engine;

namespace Builder.Tables;

/// <summary>Finds texts with unwanted terms, unresolved forms such as "item(s)", or placeholders that differ between languages.</summary>
static partial class WordingCheck
{
    /// <summary>For each language, patterns that texts must not contain, and what to write instead.</summary>
    static readonly Dictionary<string, (string Unwanted, string Wanted)[]> Names = new()
    {
        ["한국어"] =
        [
            ("동반자", "펫"), ("분수", "샘"), ("기술", "스킬"), ("지속 스킬", "패시브 스킬"), ("현상 수배|수배 (임무|의뢰)", "현상수배"), ("콜로세움", "투기장"),
            ("길드 토벌", "길드 레이드"), ("장원 전투", "장원 쟁탈전"), ("코스튬", "의상"), ("배낭", "가방"), ("경매장", "거래소"), ("동맹장", "맹주"),
            ("순간 이동", "순간이동"), ("빈 [자칸]", "빈자리, 빈칸"), ("잃어버린 (것|물건)", "잃은 아이템"), (@"\}님", "} 님"), ("겠습니까", "할까요"),
            ("케릭터", "캐릭터"), ("착용", "장착"), ("스킬북", "비전서"), ("차원문", "문"), ("자동 진행", "자동 전투"), ("거래 신청", "거래 요청"),
            ("물건", "아이템"), ("자료", "데이터"), ("공간이동", "순간이동"), ("길의 돌", "이정석"), ("차림새", "외형"), ("밀쳐", "넉백"), ("캐릭터 자리", "캐릭터 슬롯"),
            ("재련 강화", "옵션 강화"), ("알맞은 레벨", "권장 레벨"),
            ("행운의 표|상자와 표", "행운의 티켓, 상자와 티켓"), ("떨어뜨린 아이템", "드롭된 아이템"), ("퀵슬롯에 넣", "퀵슬롯에 등록"), ("피아 구분", "아군·적군 설정"),
            ("한꺼번에 만들", "일괄 제작"), ("데이터 패키지", "게임 데이터 파일"), (@"마다 피해 \d", "3초마다 8의 피해"),
            ("충격 (공격력|방어력)", "경직 확률, 경직 저항"), ("^인사말$|인사말 편집|저장된 인사말", "상용구"), ("^몸짓$|몸짓 명령어", "감정 표현"),
            ("강화 물약", "버프 물약"), ("자신의 초상화를 (눌러|클릭)", "캐릭터 초상화"),
        ],
        ["English"] =
        [
            (@"companion\b", "pet"), ("(golden|gem) fountain", "Fountain of Gold, Fountain of Gems"), ("colosseum", "arena"), ("myth", "mythic"), ("deput(y|ies)|vice masters?", "vice guild master"),
            ("expel(led)?|banish(ed)?", "kick"), ("dissolved?", "disband"), ("ridicule|mock", "taunt"), ("misdeed", "infamy"), ("battle records?", "battle log"), ("tap|touch(?! of)", "click"), ("play store", "what a desktop has"),
            (@"press(?! (any key|(?-i:[0-9A-Z]|Enter|Esc|Space|Tab))\b)", "click"), ("mail box", "mailbox"), ("hot time", "bonus time"), ("guild ?mate", "guild member"),
            ("warehouse", "storage"), ("lobby", "character selection"), ("receipts?", "purchase history"), ("basket", "cart"), ("you lack", "not enough"),
            (@"(?<=[\d}]) [sh]\b", "sec, hr"), ("sav(ed?|ing) (an? |this |more )?places?", "location"), ("blind bid(s|ding)?", "sealed bid"), ("strengthen(ed|ing)?", "enhance"),
            ("commission", "sales fee, trade fee"), ("positions?(?! in the queue)", "guild rank"), (@"critical \+", "critical chance"),
            (@"(?<=\w )(?<!\bthe )((castle|tombs|tower|arena|throne|fountain|manor) of |hunters' camp|goblin camp|starlit shore)", "the name with \"the\""),
            ("mileage", "Loyalty Points"), ("coupons?", "code"), ("attendance (rewards?|and level)|guild attendance|^attendance$", "daily login, check-in"),
            ("member id", "Account ID"), ("^(no )?duels?( won| reward| loot)?$|no-duel", "PvP"),
            ("potions?( of [a-z ]+)? drunk", "used"), (@"from level(?= [\d{])", "at least level, starting at level"), ("emoticons?|^gestures$|gestures(?=:)", "emotes, emojis"),
            ("^strike back( when attacked)?$", "retaliate"), ("^masterwork$", "great success"), ("close (your |game )?account|account (has been|cannot be) closed", "delete"),
            ("applied for (this|another|the) manor|applications for the manor", "signed up, sign-ups"),
        ],
        ["中文"] =
        [
            ("山口", "隘口"), ("品级", "品质"), ("罪恶值", "恶名"), ("所属公会", "领主公会"), ("争夺战", "庄园战"), ("世界(首领讨伐|副本|讨伐)", "世界首领战"), ("伙伴召唤", "宠物召唤"),
            ("(?<!新)重合成|再次合成", "重新合成"), ("(黄金|宝石)喷泉", "黄金之泉、宝石之泉"), ("成长点", "属性点"), ("赎回", "找回"), ("服务器(迁移|转移)", "转服"), ("扩展券", "扩充券"), ("驱逐|逐出|请离", "踢出"), ("装配", "装备"),
            ("技能书|秘传书", "秘籍"), ("阶级", "等阶"), ("自动进行", "自动战斗"),
            ("几率", "概率"), ("概率信息", "概率公示"), ("购物篮", "购物车"), ("标签页", "页签"), ("对玩家(攻击|防御)", "PVP攻击力、PVP防御力"), ("碎片和声", "碎片共鸣"),
            ("仇敌", "仇人"), ("紧急脱离", "脱离卡死"), ("自由拾取", "击杀者获得"), ("影片", "视频"), ("倒下时无法", "死亡状态下无法"), (@"（\d+(秒|分钟)）$", "，持续N秒"),
            ("狩猎(场|地图|经验|怪物)|(组队|通过)狩猎", "打怪、练级区"), ("该处", "那里"), ("禁用词", "敏感词"), (@"投掷[\d,]+次硬币", "投币"), ("竞技场看守|前往看守处", "守门人"), ("无法入场", "无法进入、尚未开放"),
            (@"冲击(攻击|防御)\b", "硬直概率、硬直抵抗"), ("护甲穿透", "穿透伤害"), ("^部队长$", "枪骑队长"), ("(黯淡|明亮|清澈|纯净|完美)的([火地林水风]之|生长)碎片", "黯淡·火之碎片"),
        ],
    };

    /// <summary>
    /// Sorts the files by ordinal comparison, so that the messages come in the same order on every
    /// machine. The files are read only while the result is enumerated.
    /// </summary>
    public static IEnumerable<string> FindMistakes(string folder) => Directory.EnumerateFiles(folder, "*.csv").Order(StringComparer.Ordinal).SelectMany(FindIn);

    static IEnumerable<string> FindIn(string file)
    {
        var reader = new CsvReader(File.ReadAllText(file));
        // Read fills the list that it gets, so the headings need a list of their own to outlast
        // the loop, while row is reused for each record.
        List<string> head = [], row = [];
        reader.Read(head);
        while (reader.Read(row))
        {
            var place = $"{Path.GetFileName(file)}: {row[0]}";
            // Starts after the key. The smaller count keeps both row[i] and head[i] in range: a
            // short row has its missing cells skipped here, and cells beyond the last heading are
            // not checked.
            for (var i = 1; i < Math.Min(row.Count, head.Count); i++)
            {
                // A line break is written as \n, whose letter would hide the start of the next word.
                var text = row[i].Replace(@"\n", "\n");
                // Compares sets, so a translation may reorder or repeat placeholders: "{1} of {0}"
                // agrees with "{0}: {1}", but a text with {0} alone does not. Column 1 is compared
                // with itself and passes.
                if (!PlaceholdersOf(text).SetEquals(PlaceholdersOf(row[1])))
                    yield return $"{place} has other places to fill in {head[i]} than in {head[1]}";
                // Reports forms such as "item(s)" without a placeholder before them, because its value selects the form.
                if (OpenForm().IsMatch(text))
                    yield return $"{place} leaves a word form open that nothing settles: {text}";
                // A language without an entry in Names gets an empty list, and so only the two
                // checks above.
                foreach (var (unwanted, wanted) in Names.GetValueOrDefault(head[i], []))
                {
                    // Patterns that begin with a Latin letter match only whole words.
                    var pattern = char.IsAsciiLetter(unwanted[0]) ? $@"\b({unwanted})\b" : unwanted;
                    // The parentheses put all alternatives of a pattern between the word
                    // boundaries: "tap|touch(?! of)" finds "Tap" in "Tap here" but nothing in
                    // "tape". Patterns that begin with another character, such as "^" or "(", are
                    // used as they stand and must set their own limits; "^masterwork$" finds only
                    // a text that consists of that word. Case is ignored except within (?-i:...),
                    // so "press Enter" passes and "press enter" is reported. Only the first match
                    // of each pattern in a text is reported.
                    var match = Regex.Match(text, pattern, RegexOptions.IgnoreCase);
                    if (match.Success)
                        yield return $"{place} says \"{match.Value}\" for \"{wanted}\": {text}";
                }
            }
        }
    }

    /// <summary>Returns the numbers in a text's placeholders, such as "0" for {0}.</summary>
    static HashSet<string> PlaceholdersOf(string text) => [.. Placeholder().Matches(text).Select(match => match.Groups[1].Value)];

    /// <summary>
    /// Captures the digits right after the brace and does not look for the closing one, so {0} and
    /// {0:N0} both count as "0". Braces without a number are ignored.
    /// </summary>
    [GeneratedRegex(@"\{(\d+)")]
    private static partial Regex Placeholder();

    /// <summary>Matches unknown word forms, and forms such as "item(s)" without a placeholder before them.</summary>
    [GeneratedRegex(@"^[^{]*\(([이으를가는와]|s)\)|\([을은과]\)|(?<!을)\(를\)|(?<!이)\(가\)|(?<!은)\(는\)|(?<!과)\(와\)")]
    private static partial Regex OpenForm();
}
