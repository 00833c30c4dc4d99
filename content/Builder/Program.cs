using Builder;
using Builder.Art;

// Packs content/ into artifacts/content. Each step skips what has not changed since the last run.
string root = Repository.FindRoot();
var pictures = new PictureStep(root);
if (args is ["art-sheet", var file])
{
    pictures.WriteSheet(file);
    return;
}

pictures.Run();
