@echo off
rem Measures the game: see the file "bench".
cd /d "%~dp0" || exit /b 1
dotnet publish src\Bench --use-current-runtime -p:Standalone=false -o out\bench -v quiet -clp:ErrorsOnly 1>&2 || exit /b 1
out\bench\Rosette.Bench %*
