using Engine;
using Workbench;

// What developers look at and measure with, away from the game.
var stages = Stage.Of(typeof(Stages.SpriteStages).Assembly);
switch (args)
{
    case ["shots", var folder, .. var names]:
        return Shots.Save(stages, folder, names.FirstOrDefault() ?? "");
    default:
        Console.WriteLine("""
            shots FOLDER [NAME]   saves stages as pictures: all, or those whose name holds NAME
            """);
        return 1;
}
