using Rosette.Studio;

return Workshop.Run(args);
