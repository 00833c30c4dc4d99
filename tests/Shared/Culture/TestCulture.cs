using System.Globalization;
using System.Runtime.CompilerServices;

namespace TestSupport;

/// <summary>Runs tests with English formats on any computer, as the game does when its language is English.</summary>
static class TestCulture
{
    [ModuleInitializer]
    internal static void Use() => CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("en-US");
}
