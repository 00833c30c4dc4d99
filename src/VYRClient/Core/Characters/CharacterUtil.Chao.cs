/*
 * Turns a character's chaotic points into the icon, colour and grade name to show. All of them
 * depend on ChaoBand, which finds the table row of type Normal for the points, and gives null if
 * the table or a matching row is missing. Each result then has its own fallback: white for the
 * colour, empty text for the rest.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public static partial class CharacterUtil
{
    /// <summary>Returns the player killer icon's sprite name. Empty if <paramref name="chaoPoint"/> is too low.</summary>
    public static string GetChaoMark_Sprite(int chaoPoint) => ChaoMark("common_icon_pk", chaoPoint);

    [PublicAPI] public static string GetChaoMark_Texture(int chaoPoint) => ChaoMark("txt_icon_pk", chaoPoint);
    [PublicAPI] public static string GetChaoColor(int chaoPoint) => ChaoBand(chaoPoint)?.namePlate ?? "FFFFFF";

    public static string GetChaoGrade_Name(int chaoPoint)
    {
        // The key holds the grade's number in four digits, so a grade with the value 2 looks up
        // "ChaoticName0002".
        var grade = ChaoBand(chaoPoint)?.grade ?? eChaoticGrade.none;
        return grade == eChaoticGrade.none ? "" : Localization.Get($"ChaoticName{(int)grade:0000}")!;
    }

    static ChaoticData? ChaoBand(int chaoPoint) =>
        DataManager.Instance.GetLoader<LoaderChaoticData>(eLoaderType.LoaderChaoticData)?.GetChaoticDataByPoint(chaoPoint, eChaoticType.Normal);

    static string ChaoMark(string prefix, int chaoPoint) => ChaoBand(chaoPoint)?.grade switch
    {
        eChaoticGrade.Grade3 => prefix + 3,
        eChaoticGrade.Grade2 => prefix + 2,
        eChaoticGrade.Grade1 => prefix + 1,
        _ => "",
    };
}
