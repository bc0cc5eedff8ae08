namespace Workbench;
