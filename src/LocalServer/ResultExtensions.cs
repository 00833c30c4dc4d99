using VYRShareLib;

namespace LocalServer;

static class ResultExtensions
{
    /// <summary>Throws unless the result is Success. For calls whose conditions the caller has already checked.</summary>
    internal static void MustSucceed(this eCommonResult result)
    {
        if (result != eCommonResult.Success)
            throw new InvalidOperationException($"A call failed although its conditions were checked: {result}");
    }
}
