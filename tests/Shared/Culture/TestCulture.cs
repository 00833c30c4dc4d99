using System.Globalization;
using System.Runtime.CompilerServices;

namespace TestSupport;

/// <summary>The game takes its culture from its language, whatever the computer's region. So do the tests, which begin in English.</summary>
static class TestCulture
{
    [ModuleInitializer]
    internal static void Use() => CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("en-US");
}
