global using System.Numerics;
global using Engine;
global using Toolkit;
global using Vantle;
global using Vantle.UI;
