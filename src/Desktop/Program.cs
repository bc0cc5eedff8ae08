using Engine;

WindowApp.Run(Desktop.Opening.Show);
