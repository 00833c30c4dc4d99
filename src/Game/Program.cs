using Engine;
using Engine.Desktop;
using Game;
using Game.Demo;

var options = Options.Read(args, Console.Error);
if (options is null) return 2;

Log.Written += static (level, text) => (level == LogLevel.Error ? Console.Error : Console.Out).WriteLine($"{level}: {text}");
if (!options.IsHeadless) GameWindow.Open("VYR");
Scenes.AddSource(new BuiltInScenes().Add(DemoScene.Name, DemoScene.Build));
Scenes.LoadAsync(DemoScene.Name, false);

for (var i = 0; i < 60; i++) GameWindow.Step(1f / 60);
var pixels = FrameLoop.Output.ReadPixels(out var w, out var h);
File.WriteAllBytes("/tmp/shot.rgba", pixels!);
var sw = System.Diagnostics.Stopwatch.StartNew();
for (var i = 0; i < 60; i++) GameWindow.Step(1f / 60);
Console.WriteLine($"{w}x{h} {sw.ElapsedMilliseconds / 60.0} ms");
GameWindow.Close();
return 0;
