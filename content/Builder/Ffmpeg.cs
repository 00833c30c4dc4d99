using System.ComponentModel;
using System.Diagnostics;

namespace Builder;

static class Ffmpeg
{
    /// <summary>Makes a file; the same sources give the same bytes.</summary>
    /// <exception cref="Win32Exception">There is no ffmpeg.</exception>
    public static void Make(string file, params string[] arguments)
    {
        using var ffmpeg = Process.Start("ffmpeg", ["-v", "error", "-nostdin", .. arguments, "-fflags", "+bitexact", "-flags", "+bitexact", file]);
        ffmpeg.WaitForExit();
        if (ffmpeg.ExitCode != 0)
            throw new Bundles.BundleSourceException($"ffmpeg could not make {file}");
    }
}
