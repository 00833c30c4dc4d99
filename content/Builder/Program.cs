using Builder;
using Builder.Art;
using Builder.Models;

// Packs content/ into artifacts/content. Each step skips what has not changed since the last run.
string root = Repository.FindRoot();
var pictures = new PictureStep(root);
switch (args)
{
    case ["art-sheet", var file]:
        pictures.WriteSheet(file);
        return;
    case ["model-sheet", .. var rest]:
        ContactSheet.Draw(rest);
        return;
}

pictures.Run();
new ModelStep(root).Run();
