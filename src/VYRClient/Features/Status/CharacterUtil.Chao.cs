using VYRShareLib;

namespace VYRClient;

public static partial class CharacterUtil
{
    public static string GetChaoGrade_Name(int chaoPoint) => ""; // TODO(Status)
}
