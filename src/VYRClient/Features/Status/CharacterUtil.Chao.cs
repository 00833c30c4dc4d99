using VYRShareLib;

namespace VYRClient;

public static partial class CharacterUtil
{
    public static string GetChaoGrade_Name(int chaoPoint) => ""; // TODO(Status)

    /// <summary>The mark of a player who has killed others; the blameless have none.</summary>
    public static string GetChaoMark_Sprite(int chaoPoint) =>
        DataManager.Instance.GetLoader<LoaderChaoticData>(eLoaderType.LoaderChaoticData)?.GetChaoticDataByPoint(chaoPoint, eChaoticType.Normal)?.grade switch
        {
            eChaoticGrade.Grade3 => "common_icon_pk3",
            eChaoticGrade.Grade2 => "common_icon_pk2",
            eChaoticGrade.Grade1 => "common_icon_pk1",
            _ => "",
        };
}
